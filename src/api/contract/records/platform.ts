import { bool, dictionary, type Infer, int, optional, record, required, seconds, text } from '../schema';

/** One text in several languages, by locale. */
const textByLocale = dictionary(text);

const dialogContent = record({ title: textByLocale, body: textByLocale, button_label: textByLocale });
export type PlatformDialogContent = Infer<typeof dialogContent>;

export const platformStatus = record({
  /** May be one that the app doesn't know yet, which is an incident, too. */
  status: required(text),
  app: record({
    incident_banner_content: optional(record({ text: textByLocale })),
    incident_status_dialog_content: optional(record({ text: textByLocale })),
    incident_dialog_content: optional(dialogContent),
    recovery_dialog_content: optional(dialogContent),
  }),
});
export type PlatformStatus = Infer<typeof platformStatus>;

const airAlertDetails = record({ deactivation_action_id: int, order_cancellation_timestamp: seconds });

export const airAlert = record({ air_alert_action_details: optional(airAlertDetails) });

export const supportPage = record({
  webapp_launch_params: record({ url: required(text), include_auth_header: bool }),
});
export type SupportPage = Infer<typeof supportPage>;
