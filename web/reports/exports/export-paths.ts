/**
 * Paths shared by the send form and the schedules page.
 */
export const SEND_EXPORT_PATH = "/reports/exports/send";
export const SCHEDULED_EXPORTS_PATH = "/reports/exports/scheduled";
