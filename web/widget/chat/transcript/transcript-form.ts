import { useKeyedValue } from "../../elements/behavior/keyed-value";
import type { Localize } from "../../store/texts";

export interface TranscriptProps {
  email: string;
  sent: boolean;
  onSubmit: (email: string) => Promise<unknown>;
}

/** What the customer has typed, kept while the menu or dialog is closed. */
export const useRememberedTranscriptForm = () => useKeyedValue<{ email?: string }>("email-transcript");

/** A line must not break inside "e-mail". */
export const getTranscriptLabel = (localize: Localize) =>
  localize("send_transcript_to_email").replace("e-mail", "e\u2011mail");
