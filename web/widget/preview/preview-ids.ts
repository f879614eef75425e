export const PREVIEW_CHAT_ID = "chat-id";
/** The author of forms, prompts and quick replies too. */
export const PREVIEW_AGENT_ID = "chat-agent-id";
export const PREVIEW_HUMAN_AGENT_ID = "chat-human-agent-id";
export const PREVIEW_CUSTOMER_ID = "customer-id";
export const PREVIEW_SYSTEM_ID = "system";

export const PREVIEW_SIZE = { width: "360px", height: "576px" };
export const MESSAGE_LIST_TEST_ID = "message-list";

/** Merged into the texts by previews of the e-mail prompt's contact steps. */
export const EMAIL_CONTACT_STEP_TEXTS = {
  forms_email: "E-mail:",
  enter_email_address: "Enter your email address",
  submit_email: "Submit an email",
  edit_email: "Edit an email",
};

/** The field that ends a pre-chat form with the privacy notice. */
export const PRIVACY_NOTICE_FIELD = "privacy_policy";
