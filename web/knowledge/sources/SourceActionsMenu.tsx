/*
 * Builds the row menu of a source from one shared, private component and two exported wrappers.
 * The wrappers translate what their table knows into a source type, the modal that deletes it and,
 * for websites, a way to learn it again. Previewing navigates, deleting only opens a modal through
 * the store, and updating runs the callback that was passed in.
 */
import { useNavigate, useParams } from "react-router";
import { RowMenu } from "@/design-system/table/RowMenu";
import { Delete } from "@/icons/lib/Delete";
import { Refresh } from "@/icons/lib/Refresh";
import { VisibilityOn } from "@/icons/lib/VisibilityOn";
import { useCanManageAiAgents } from "@/services/ai-agents/agents/use-can-manage-ai-agents";
import { track } from "@/services/analytics/analytics.instance";
import { isHubSourceType, type KnowledgeSourceType } from "@/services/knowledge/knowledge.types";
import { KNOWLEDGE_SOURCE_TYPES } from "@/services/knowledge/knowledge-hub";
import { getKnowledgeRootPath } from "@/services/knowledge/knowledge-paths";
import { useLearnSkill } from "@/services/knowledge/skills.learn";
import { type KnowledgeModalType, useKnowledgeHubStore } from "@/stores/knowledge-hub";
import { useActiveSourceTab } from "../navigation/use-knowledge-referrer";

interface SourceActionsMenuProps {
  id: string;
  type: KnowledgeSourceType;
  deleteModal: KnowledgeModalType;
  /**
   * Without it the menu has no update entry at all; an entry that is there but disabled means that
   * the user may not manage agents.
   */
  onUpdate?: () => void;
}

/** On the page of an AI agent, or else of the Copilot. */
function SourceActionsMenu({ id, type, deleteModal, onUpdate }: SourceActionsMenuProps) {
  const { agentId } = useParams();
  const navigate = useNavigate();
  const referrer = useActiveSourceTab();
  const canManage = useCanManageAiAgents();
  const openModal = useKnowledgeHubStore((store) => store.openModal);
  // `tab` is the path segment under which the source opens, `kind` its name in the menu and in
  // analytics.
  const { tab, kind } = KNOWLEDGE_SOURCE_TYPES[type];

  function preview(): void {
    track().knowledgeHubPreviewSourceClicked({ placement: "Source options menu", kh_source_type: kind });
    // The current tab travels along as `referrer` in the navigation state, not in the URL.
    void navigate(`${getKnowledgeRootPath(agentId)}/${tab}/${id}`, { state: { referrer } });
  }

  return (
    <RowMenu
      subject={kind}
      triggerLabel="Open actions menu"
      actions={[
        { key: "preview", label: "Preview", icon: VisibilityOn, onClick: preview },
        ...(onUpdate
          ? [{ key: "update", label: "Update source", icon: Refresh, disabled: !canManage, onClick: onUpdate }]
          : []),
        {
          key: "delete",
          label: "Delete",
          icon: Delete,
          kind: "warning",
          disabled: !canManage,
          // Nothing is deleted here: the modal gets the id and takes over.
          onClick: () => openModal({ modal: deleteModal, sourceId: id }),
        },
      ]}
    />
  );
}

export function LearnedSourceActionsMenu({ id, isFile }: { id: string; isFile: boolean }) {
  // Called for files too, because hooks can't be conditional, but only a website gets an action
  // that uses `mutate`.
  const { mutate } = useLearnSkill();
  return (
    <SourceActionsMenu
      id={id}
      type={isFile ? "FILE" : "URL"}
      deleteModal="delete"
      onUpdate={isFile ? undefined : () => mutate({ data: { id } })}
    />
  );
}

export function HubSourceActionsMenu({ sourceId, sourceType }: { sourceId: string; sourceType: string }) {
  // An unrecognised type is treated as an article, so that the lookup in `KNOWLEDGE_SOURCE_TYPES`
  // gets a key of the known kind.
  const type = isHubSourceType(sourceType) ? sourceType : "ARTICLE";
  return <SourceActionsMenu id={sourceId} type={type} deleteModal="delete-source-v2" />;
}
