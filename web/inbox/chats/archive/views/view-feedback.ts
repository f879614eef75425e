/*
 * Holds the toast texts for saving and deleting archive views, and shapes the analytics properties
 * that describe a view.
 */
import type { ActionMessages } from "@/design-system/toast/use-async-action";
import { ArchiveViewConflictError } from "@/services/user-configuration/archive-views";

const createMessages = (successMessage: string, fallback: string): ActionMessages => ({
  successMessage,
  // A conflict explains itself, so its own message is shown. Other errors get the fixed fallback,
  // which keeps their raw text out of the toast.
  errorMessage: (error) => (error instanceof ArchiveViewConflictError ? error.message : fallback),
});

export const VIEW_MESSAGES = {
  create: createMessages("View created", "Couldn't create the view."),
  update: createMessages("View updated", "Couldn't update the view."),
  delete: createMessages("View deleted", "Couldn't delete the view."),
};

/** The properties of the analytics events about views. */
export const describeView = (isShared: boolean, filters: string[]) => ({
  location: "chat_archive",
  is_shared: isShared,
  filters_applied: filters,
});
