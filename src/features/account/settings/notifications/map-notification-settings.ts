/*
 * Translates the flat notification flags of the settings into rows for display, one for each topic
 * with an entry for each channel. The headline table supplies the topics and their order, and the
 * channel list supplies the second half of each flag name. Views and forms can therefore loop over
 * rows without knowing how the flags are named.
 */
import type { NotificationSettings, NotificationTopic } from '#api/user';

/** In the order in which the topics are shown. */
const notificationSettingsHeadlines: Readonly<Record<NotificationTopic, string>> = {
  Appointments:
    'kalmio.ui.dashboard.account.account-notification-settings.notification-setting.appointment-reminder',
  Finances:
    'kalmio.ui.dashboard.account.account-notification-settings.notification-setting.finances-reminder',
  OnlinePayment:
    'kalmio.ui.dashboard.account.account-notification-settings.notification-setting.online-payment-reminder',
  HealthRecords:
    'kalmio.ui.dashboard.account.account-notification-settings.notification-setting.health-record-reminder',
  Medications:
    'kalmio.ui.dashboard.account.account-notification-settings.notification-setting.drug-ducumentation-reminder',
  AnimalData:
    'kalmio.ui.dashboard.account.account-notification-settings.notification-setting.animal-data-reminder',
  MedicationReminders:
    'kalmio.ui.dashboard.account.account-notification-settings.notification-setting.medication-reminder',
  VeterinarianPagerMessages:
    'kalmio.ui.dashboard.account.account-notification-settings.notification-setting.pager-messages',
  TreatmentPlan:
    'kalmio.ui.dashboard.account.account-notification-settings.notification-setting.treatment-plan',
  TherapyPlan:
    'kalmio.ui.dashboard.account.account-notification-settings.notification-setting.therapy-plan',
  VaccinationPlan:
    'kalmio.ui.dashboard.account.account-notification-settings.notification-setting.vaccination.plan',
};

/**
 * The name is part of the settings key, so it must match the spelling there. The literal types
 * from "as const" let the compiler check the composed key.
 */
const CHANNELS = [
  {
    name: 'Email',
    label: 'kalmio.ui.dashboard.account.account-notification-settings-show.email-notifications',
  },
  {
    name: 'Push',
    label: 'kalmio.ui.dashboard.account.account-notification-settings-show.push-notifications',
  },
] as const;

/** One kind of event, and whether the owner hears of it by e-mail and by push notification. */
export interface NotificationSettingRow {
  readonly headlineResourceKey: string;
  readonly channels: readonly {
    readonly label: string;
    /**
     * The settings key behind this channel, under which a form can file its control and write the
     * value back.
     */
    readonly flag: keyof NotificationSettings;
    readonly isOn: boolean;
  }[];
}

export function mapNotificationSettings(settings: NotificationSettings): NotificationSettingRow[] {
  // String keys like these keep their insertion order, so the table above sets the order of the
  // rows. Its Record type makes the compiler demand a headline for each topic.
  const topics = Object.keys(notificationSettingsHeadlines) as NotificationTopic[];
  return topics.map((topic) => ({
    headlineResourceKey: notificationSettingsHeadlines[topic],
    channels: CHANNELS.map(({ name, label }) => {
      // The topic Finances with the channel Email gives notificationsForFinancesByEmail.
      const flag = `notificationsFor${topic}By${name}` as const;
      // A flag that is null or missing counts as off.
      return { label, flag, isOn: Boolean(settings[flag]) };
    }),
  }));
}
