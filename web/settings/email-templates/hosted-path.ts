/** The list of templates inside the hosted application. */
export const HOSTED_TEMPLATES_PATH = "/settings/email-template";
