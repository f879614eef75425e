/*
 * Gives a rules list its handlers for opening and deleting a rule. Editing navigates to the rule's
 * page below `basePath`, while a delete request only stores the rule, which makes the confirmation
 * dialog appear. The deletion itself starts when that dialog is confirmed.
 */
import { useState } from "react";
import { useNavigate } from "react-router";
import { ConfirmModal } from "@/design-system/confirm-modal/ConfirmModal";
import { pathSegment } from "@/foundation/http/join-url";
import { ChatRoutingStrings as strings } from "../chat-routing-strings";

interface NamedRule {
  id: string;
  name: string;
}

/** Opens and deletes the rules of a list. The list renders `deleteConfirmation`. */
export function useRuleRowActions(
  basePath: string,
  rows: NamedRule[],
  { onDeleteConfirm }: { onDeleteConfirm: (id: string) => Promise<unknown> },
) {
  const navigate = useNavigate();
  // Holds a copy of the name and not just the id, so the dialog's text stays the same if the row
  // leaves `rows` while it is open.
  const [ruleToDelete, setRuleToDelete] = useState<NamedRule>();
  const handleEdit = (id: string) => void navigate(`${basePath}/${pathSegment(id)}`);
  return {
    handleEdit,
    handleRowClick: ({ item }: { item: NamedRule }) => handleEdit(item.id),
    handleDeleteRequest: (id: string) => setRuleToDelete({ id, name: rows.find((row) => row.id === id)?.name ?? "" }),
    deleteConfirmation: ruleToDelete && (
      <ConfirmModal
        kind="destructive"
        title={strings.deleteConfirmation.title}
        confirmLabel={strings.actions.deleteRule}
        successMessage={strings.actions.deleteSuccess}
        errorMessage={strings.actions.deleteError}
        onConfirm={() => onDeleteConfirm(ruleToDelete.id)}
        onClose={() => setRuleToDelete(undefined)}
      >
        {strings.deleteConfirmation.body(ruleToDelete.name)}
      </ConfirmModal>
    ),
  };
}
