/**
 * Wording for the skills' admin note and switch results.
 */
export const ADMIN_NOTE = "Only admins can manage AI Agent skills.";

export const describeSwitch = (enabled: boolean) => (enabled ? "Skill enabled." : "Skill disabled.");
