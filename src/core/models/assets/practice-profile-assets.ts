export const PracticeProfileAssets = {
  equipment: './assets/practice-profile/equipment.png',
  openingHours: './assets/practice-profile/opening-hours.png',
  services: './assets/practice-profile/services.png',
  practiceProfileFallback: './assets/practice-profile/panorama-image-fallback/1720x600.jpeg',
} as const;
