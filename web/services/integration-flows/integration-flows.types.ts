/** Opens the events of one sign-in. */
export interface FlowToken {
  session_id: string;
  token: string;
}

/** Either ends the session. */
export type FlowSessionEvent = { type: "complete"; credential_name: string } | { type: "cancel" };

/** What the provider's sign-in page gets, encoded, in its URL. */
export interface AuthorizeContext {
  mode: "modal";
  sessionId: string;
  /** The credential to complete; without it the sign-in makes one. */
  credentialName?: string;
  state: string;
}
