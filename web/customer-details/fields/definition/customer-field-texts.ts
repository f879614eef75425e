/*
 * Holds the wording of the customer field forms and turns failures into text for the user. The
 * length messages take their limit as an argument, so the number shown is the one the caller
 * checked against. The error helpers accept any thrown value: one picks the message for the form
 * as a whole, the other ties a name conflict to the name input and gives undefined for everything
 * else.
 */
import { getErrorMessage, isApiError } from "@/foundation/http/api-error";
import type { QualificationOutcome } from "@/services/customer-data/fields/qualification-membership";

export const categoryLabels = { qualification: "Qualification", context: "Customer context" };

export const createFieldLabels = {
  heading: "Add customer field",
  helperCopy: "The field appears in the details of every customer, where your team can fill it in.",
  cancelButton: "Cancel",
  createButton: "Add field",
  retryDoneButton: "Done",
  retryQualificationButton: "Try again",
  moreOptionsLabel: "More options",
  lessOptionsLabel: "Fewer options",
};

export const customerFieldMessages = {
  nameRequiredError: "Enter a field name.",
  nameMaxLengthError: (limit: number) => `Use ${limit} characters or fewer.`,
  duplicateNameError: "A field with this name already exists.",
  typeRequiredError: "Choose a field type.",
  descriptionMaxLengthError: (limit: number) => `Use ${limit} characters or fewer.`,
  choicesRequiredError: "Add at least one choice.",
  choiceEmptyError: "Enter this choice or remove it.",
  choiceMaxLengthError: (limit: number) => `Use ${limit} characters or fewer.`,
  choiceDuplicateError: "This choice is already in the list.",
  createdToast: "Field added.",
  createError: "Couldn't add the field. Try again.",
  savedToast: "Field updated.",
  saveError: "Couldn't update the field. Try again.",
  deletedWhileViewingToast: "This field no longer exists.",
};

export type QualificationFailure = Exclude<QualificationOutcome, "success">;

/**
 * Keyed by each outcome except success, so a failure outcome added to the union doesn't compile
 * until it has a reason here.
 */
const FAILURE_REASONS: Record<QualificationFailure, string> = {
  limit: "Qualification has reached its limit of fields.",
  structural: "The qualification criteria don't allow this change.",
  transient: "Try again.",
};

/** `done` names the step that succeeded before the category change failed, if there was one. */
export function getQualificationError(
  change: "add" | "remove",
  failure: QualificationFailure,
  done?: "added" | "updated",
): string {
  // A transient failure to add after an update reads "The field was updated, but couldn't be moved
  // to qualification. Try again." Without `done`, a removal starts with "Couldn't remove the field
  // from qualification."
  const [verb, participle, preposition] = change === "add" ? ["add", "moved", "to"] : ["remove", "removed", "from"];
  const what = done
    ? `The field was ${done}, but couldn't be ${participle} ${preposition} qualification.`
    : `Couldn't ${verb} the field ${preposition} qualification.`;
  return `${what} ${FAILURE_REASONS[failure]}`;
}

/** Its message is written for the user. */
export class CategoryChangeError extends Error {
  override name = "CategoryChangeError";
}

/** Of the service's messages, only those of a validation failure are written for users. */
export function getFieldRequestError(error: unknown, fallback: string): string {
  if (error instanceof CategoryChangeError) return error.message;
  // A 409 gives the fallback here, because `getFieldErrors` handles that status with a message at
  // the name input.
  return isApiError(error) && error.status === 422 ? getErrorMessage(error, fallback) : fallback;
}

export const getFieldErrors = (error: unknown) =>
  isApiError(error) && error.status === 409 ? { name: customerFieldMessages.duplicateNameError } : undefined;
