/** The pictures of the slides that introduce the application. */
export const IntroductionScreenImages = {
  entry: './assets/introduction-screens/welcome_600x208.png',
  plans: './assets/introduction-screens/plans_600x208.png',
  redesign: './assets/introduction-screens/redesign_600x208.png',
  selfCheckin: './assets/introduction-screens/selfcheckin_600x208.png',
  practiceProfile: './assets/introduction-screens/practiceprofile_600x208.png',
  onlineAppointment: './assets/introduction-screens/onlineappointment_600x208.png',
  medicationReminder: './assets/introduction-screens/medicationreminder_600x208.png',
  healthPassport: './assets/introduction-screens/healthpassport_600x208.png',
  goodToKnow: './assets/introduction-screens/goodtoknow_600x208.png',
  /** One picture for each culture, whose tag replaces the placeholder. */
  emergencyAdvisor: './assets/introduction-screens/emergency_{{CULTURE}}_600x208.png',
} as const;

/** The pictures of the buttons that lead from one slide to another. */
export const FeatureButtonImages = {
  plans: './assets/introduction-screens/feature-buttons/plans_200x200.png',
  redesign: './assets/introduction-screens/feature-buttons/redesign_200x200.png',
  selfCheckin: './assets/introduction-screens/feature-buttons/selfcheckin_200x200.png',
  practiceProfile: './assets/introduction-screens/feature-buttons/practiceprofile_200x200.png',
  onlineAppointment: './assets/introduction-screens/feature-buttons/onlineappointment_200x200.png',
  medicationReminder:
    './assets/introduction-screens/feature-buttons/medicationreminder_200x200.png',
  healthPassport: './assets/introduction-screens/feature-buttons/healthpassport_200x200.png',
  goodToKnow: './assets/introduction-screens/feature-buttons/goodtoknow_200x200.png',
  emergencyAdvisor: './assets/introduction-screens/feature-buttons/emergency_200x200.png',
} as const;
