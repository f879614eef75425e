/*
 * Words a system message for the feed. The message type selects a template, or a function that
 * chooses one from the variables, and the template is then filled. If there is no template, or a
 * variable it needs is unusable, the service's own text is filled instead. The two fillers differ
 * in strictness: one bad variable rejects a whole template, while the service's text keeps the
 * placeholders it has no variable for.
 */
import { SystemMessageType as Type } from "@/services/agent-chat/chat.types";

/** A system message's template variables, as the service sends them. */
export type TextVars = Record<string, unknown>;

const LEFT_BY_CUSTOMER = "Archived - customer left the chat";
/**
 * A string other than "good" reads as bad; a score that isn't a string leads to the service's
 * text.
 */
const RATED = ({ score }: TextVars) =>
  typeof score === "string" ? `Chat rated ${score === "good" ? "good" : "bad"}` : null;

/** Templates by message type. If a variable is missing, the service's own text is used. */
const TEMPLATES: Partial<Record<string, string | ((vars: TextVars, text: string) => string | null)>> = {
  // Only a blank address counts as removed. The null in other cases keeps the service's text,
  // which then names the new address.
  [Type.CustomerUpdated]: ({ customer_email: email }, text) =>
    text.trim().startsWith("Customer's email has been changed to") && typeof email === "string" && !email.trim()
      ? "Customer's email removed"
      : null,
  [Type.ManuallyArchivedByCustomer]: LEFT_BY_CUSTOMER,
  [Type.ArchivedCustomerDisconnected]: LEFT_BY_CUSTOMER,
  [Type.CustomerLeft]: LEFT_BY_CUSTOMER,
  [Type.ManuallyArchivedByAgent]: "Archived - closed by agent",
  [Type.TransferredDueToInactivity]:
    "Transferred - to %agent_added% due to no reply from %agent_removed% for %duration% min",
  [Type.QueuedDueToAgentRemoved]: "Queued - %agent%'s account deleted",
  [Type.TransferredDueToAgentLogout]: "Transferred - to %agent_added% because %agent_removed% had signed out",
  [Type.TransferredDueToAgentRemoteLogout]:
    "Transferred - to %agent_added% because %agent_removed% had been remotely signed out",
  [Type.TransferredDueToAgentRemoved]:
    "Transferred - to %agent_added% because %agent_removed% account had been deleted",
  [Type.ReassignedDueToAgentJoin]: "Reassigned to %agent%",
  [Type.TicketCreated]: "Ticket created",
  [Type.Idle]: "Idle - %duration% min inactivity",
  [Type.ArchivedByInactivity]: "Archived - %duration% min inactivity",
  // Chooses just the plural and leaves the placeholders for `fillTemplate` to check. The string
  // "1" becomes the number 1, which isn't above 1, so the result is "1 day"; 7 gives "7 days".
  [Type.CustomerBanned]: ({ duration }) =>
    `Archived - customer banned for %duration% ${Number(duration) > 1 ? "days" : "day"} by %agent%`,
  // Two missing variables are equal as well, but `%initiator%` then can't be filled, so the
  // service's text is used and no takeover is claimed.
  [Type.ChatTransferred]: ({ initiator, targets }) =>
    initiator === targets ? "Taken over - by %initiator%" : "Transferred - by %initiator% to %targets%",
  [Type.UnassignedRemotelySignedOut]: "Queued - %agent% had been remotely signed out",
  [Type.UnassignedSignedOut]: "Queued - %agent% signed out",
  [Type.UnassignedDisconnected]: "Queued - %agent% lost internet connection",
  [Type.Rated]: RATED,
  [Type.RatedOnly]: RATED,
  [Type.RateCommentedOnly]: "Customer left the comment",
  [Type.ChatAssignedOther]: "Assigned - to %agent%",
  [Type.AutomationBotTextMessage]: "Tagged as %tags% based on your response",
};

/**
 * Strings are usable, even empty ones, and numbers are for `duration` alone. Once `isComplete` is
 * false it stays false, so an unusable value anywhere makes the result null.
 */
function fillTemplate(template: string, vars: TextVars): string | null {
  let isComplete = true;
  const text = template.replace(/%(\w+)%/g, (_, name: string) => {
    const value = vars[name];
    const isUsable = typeof value === "string" || (name === "duration" && typeof value === "number");
    isComplete &&= isUsable;
    return String(value);
  });
  return isComplete ? text : null;
}

/**
 * The replacement is a function so that a value such as `$&` is inserted literally. Searching for
 * a string, not a pattern, does the same for special characters in the name.
 */
function fillPlaceholders(text: string, vars: TextVars): string {
  return Object.entries(vars).reduce(
    (filled, [name, value]) => filled.replaceAll(`%${name}%`, () => String(value)),
    text,
  );
}

/** The display text of a system message. */
export function getSystemMessageText(text: string, systemMessageType: string, textVars: TextVars = {}): string {
  // The own-property check keeps a type such as `constructor` from picking up an inherited
  // function as its template.
  const template = Object.hasOwn(TEMPLATES, systemMessageType) ? TEMPLATES[systemMessageType] : undefined;
  const chosen = typeof template === "function" ? template(textVars, text) : template;
  return (chosen && fillTemplate(chosen, textVars)) || fillPlaceholders(text, textVars);
}
