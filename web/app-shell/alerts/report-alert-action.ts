/*
 * Sends one analytics event that names an alert and the action taken.
 */
import { track } from "@/services/analytics/analytics.instance";

export const reportAlertAction = (alertName: string, setupAction: string): void =>
  track().globalAlertActionPerformed({ alert_name: alertName, setup_action: setupAction });
