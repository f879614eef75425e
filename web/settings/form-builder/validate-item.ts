import { type BuilderItem, MESSAGE_ELEMENT_TYPES } from "./builder-items";

export const REQUIRED_FIELDS_MISSING = "Required fields are missing.";

export const isBlank = (text: string): boolean => text.trim() === "";

/** The error of a text that must not be blank. */
export const requireText = (text: string, message: string): string | undefined => (isBlank(text) ? message : undefined);

/** A card has room for one error: the only one, or a summary of several. */
function summarizeErrors(errors: (string | undefined)[]): string | undefined {
  const found = errors.filter((error) => error !== undefined);
  return found.length > 1 ? `${found.length} fields are missing` : found[0];
}

const LABELLED_TYPES = ["name", "email", "email_with_confirmation", "phone", "subject"];

export const getLabelError = ({ type, data }: BuilderItem): string | undefined =>
  requireText(data.label, LABELLED_TYPES.includes(type) ? "Enter label" : "Enter question");

/** Why the item can't be saved, if it can't. */
export function validateItem(item: BuilderItem): string | undefined {
  const { type, data } = item;
  if (data.storedField) return undefined;
  if (MESSAGE_ELEMENT_TYPES.has(type)) return requireText(data.message, "Enter message");
  return summarizeErrors([
    getLabelError(item),
    type === "chat_rating" ? requireText(data.commentLabel, "Enter message") : undefined,
    type === "email_with_confirmation" ? requireText(data.confirmationText, "Enter message") : undefined,
    ...data.answers.map(({ label }) => requireText(label, "Enter option")),
    ...data.teams.flatMap(({ name, destination }) => [
      requireText(name, "Enter department name"),
      destination === undefined ? "Select team" : undefined,
    ]),
  ]);
}
