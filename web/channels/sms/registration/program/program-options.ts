/* The choices of the messaging program form: names by the carriers' keys. */

export const USE_CASES: Record<string, string> = {
  CUSTOMER_CARE: "Customer care",
  ACCOUNT_NOTIFICATION: "Account notifications",
  DELIVERY_NOTIFICATION: "Delivery notifications",
  APPOINTMENTS: "Appointment reminders",
  MARKETING: "Marketing",
  POLLING_VOTING: "Surveys",
  SECURITY_ALERT: "Security alerts",
  TWO_FACTOR_AUTHENTICATION: "Two-factor authentication",
};

/** A toll-free program has a single use case. */
export const TOLL_FREE_USE_CASES: Record<string, string> = { ...USE_CASES, MIXED: "Mixed" };

/**
 * The key is also the value that the form stores and sends, comma included: "1,000" is labelled
 * "Up to 1,000 messages". Keys with commas keep their insertion order, unlike integer-like keys,
 * which JavaScript moves to the front.
 */
export const MESSAGE_VOLUMES: Record<string, string> = Object.fromEntries(
  ["100", "1,000", "10,000", "100,000", "1,000,000"].map((volume) => [volume, `Up to ${volume} messages`]),
);

/**
 * The keys must match those of optIns in the form's schema, because checkOptIns uses them to look
 * up each method's values.
 */
export const OPT_IN_METHODS = {
  verbal: { label: "In person or by phone", description: "Customers tell a member of your team." },
  web: { label: "Website form", description: "Customers tick a box or fill in a form." },
  keyword: { label: "Keyword", description: "Customers text a word, such as START." },
  interactiveVoiceResponse: { label: "Phone menu", description: "Customers press a key in an automated call." },
};
export type OptInMethod = keyof typeof OPT_IN_METHODS;
export const OPT_IN_METHOD_NAMES = Object.keys(OPT_IN_METHODS) as OptInMethod[];

export const CONTENT_FLAGS = {
  embeddedLink: "Messages contain links",
  embeddedPhone: "Messages contain phone numbers",
  ageGated: "Messages have age-restricted content",
  directLending: "Messages are about loans or lending",
};
/**
 * These names are picked straight from the form values into the 10DLC payload, so a new flag also
 * needs a boolean of the same name there.
 */
export const CONTENT_FLAG_NAMES = Object.keys(CONTENT_FLAGS) as (keyof typeof CONTENT_FLAGS)[];

/**
 * The summary limit is keyed by formKind, so the same text of 600 characters fits a 10DLC program
 * but not a toll-free one.
 */
export const PROGRAM_LIMITS = {
  name: 64,
  summary: { tenDlc: 4096, tollFree: 500 },
  callToAction: 1024,
  message: 320,
  exampleMessage: 1024,
  additionalInformation: 500,
  documents: 5,
  /** In bytes. */
  documentSize: 10 * 1024 * 1024,
  documentTypes: "application/pdf,image/png,image/jpeg",
  optInImages: 5,
};
