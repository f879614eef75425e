import { getUnsavedMessage } from "@/foundation/http/api-error";

const VERBS = { create: "Create", edit: "Edit", copy: "Copy" };

/** The texts of the dialog that saves a canned response, as props of a `FormModal`. */
export function getDialogTexts(kind: "chat" | "ticket", type: keyof typeof VERBS) {
  const verb = type === "edit" ? "update" : "create";
  const unsaved = `Couldn't ${verb} ${kind} response`;
  return {
    title: `${VERBS[type]} ${kind} canned response`,
    submitLabel: type === "edit" ? "Update response" : "Create response",
    successMessage: `${kind === "chat" ? "Chat" : "Ticket"} canned response ${verb}d`,
    errorMessage: type === "edit" ? getUnsavedMessage("response", unsaved) : () => unsaved,
  };
}
