/*
 * Gives every workspace a list of emails, which starts out empty in each sample.
 */
import type { AreaState } from "../../core/workspace";
import type { Email } from "./emails";

interface EmailsData {
  /** What the services would have sent. */
  emails: Email[];
}

declare module "../../core/workspace" {
  interface Workspace extends EmailsData {}
}

export const state: AreaState<EmailsData> = { createSample: () => ({ emails: [] }) };
