import type { FeatureSlide, FeatureSlides } from '#base/app-environment';
import {
  FeatureButtonImages,
  IntroductionScreenImages,
} from '#core/models/assets/introduction-images';

const plans: FeatureSlide = {
  featureSlideId: 'plans',
  hidden: false,
  headline: 'kalmio.ui.dashboard.introduction-screens.modal.plans.headline',
  description: 'kalmio.ui.dashboard.introduction-screens.modal.plans.text',
  imageUrl: IntroductionScreenImages.plans,
};

const healthPassport: FeatureSlide = {
  featureSlideId: 'health_passport',
  hidden: false,
  headline: 'kalmio.ui.dashboard.introduction-screens.modal.health-passport.headline',
  description: 'kalmio.ui.dashboard.introduction-screens.modal.health-passport.text',
  imageUrl: IntroductionScreenImages.healthPassport,
};

/** The introduction for newcomers, and the news for owners who know an earlier version. */
export const featureSlides: FeatureSlides = {
  general: [
    {
      featureSlideId: 'entry',
      hidden: false,
      headline: 'kalmio.ui.dashboard.introduction-screens.modal.entry.headline',
      description: 'kalmio.ui.dashboard.introduction-screens.modal.entry.text',
      imageUrl: IntroductionScreenImages.entry,
    },
    {
      featureSlideId: 'online-appointment',
      hidden: false,
      headline: 'kalmio.ui.dashboard.introduction-screens.modal.slide-1.headline',
      description: 'kalmio.ui.dashboard.introduction-screens.modal.slide-1.text',
      imageUrl: IntroductionScreenImages.onlineAppointment,
    },
    {
      featureSlideId: 'self_check_in',
      hidden: false,
      headline: 'kalmio.ui.dashboard.introduction-screens.modal.self-check-in.headline',
      description: 'kalmio.ui.dashboard.introduction-screens.modal.self-check-in.text',
      imageUrl: IntroductionScreenImages.selfCheckin,
    },
    plans,
    healthPassport,
  ],
  updateOnly: [
    {
      featureSlideId: 'redesign',
      hidden: false,
      headline: 'kalmio.ui.dashboard.introduction-screens.modal.redesign.headline',
      description: 'kalmio.ui.dashboard.introduction-screens.modal.redesign.text',
      imageUrl: IntroductionScreenImages.redesign,
    },
    {
      featureSlideId: 'feature_list',
      hidden: false,
      headline: 'kalmio.ui.dashboard.introduction-screens.modal.feature-list.headline',
      description: 'kalmio.ui.dashboard.introduction-screens.modal.feature-list.text',
      featureButtons: [
        {
          buttonText: 'kalmio.ui.dashboard.introduction-screens.modal.health-passport.headline',
          featureSlideIdReference: 'health_passport',
          imageUrl: FeatureButtonImages.healthPassport,
        },
        {
          buttonText: 'kalmio.ui.dashboard.introduction-screens.modal.emergency-advisor.headline',
          featureSlideIdReference: 'emergency_advisor',
          imageUrl: FeatureButtonImages.emergencyAdvisor,
        },
        {
          buttonText: 'kalmio.ui.dashboard.introduction-screens.modal.plans.headline',
          featureSlideIdReference: 'plans',
          imageUrl: FeatureButtonImages.plans,
        },
        {
          buttonText: 'kalmio.ui.dashboard.introduction-screens.modal.good-to-know.headline',
          featureSlideIdReference: 'good_to_know',
          imageUrl: FeatureButtonImages.goodToKnow,
        },
      ],
    },
    { ...healthPassport, hidden: true },
    {
      featureSlideId: 'emergency_advisor',
      hidden: true,
      headline: 'kalmio.ui.dashboard.introduction-screens.modal.emergency-advisor.headline',
      description: 'kalmio.ui.dashboard.introduction-screens.modal.emergency-advisor.text',
      multiCulture: true,
      imageUrl: IntroductionScreenImages.emergencyAdvisor,
    },
    { ...plans, hidden: true },
    {
      featureSlideId: 'good_to_know',
      hidden: true,
      headline: 'kalmio.ui.dashboard.introduction-screens.modal.good-to-know.headline',
      description: 'kalmio.ui.dashboard.introduction-screens.modal.good-to-know.text',
      imageUrl: IntroductionScreenImages.goodToKnow,
    },
  ],
};
