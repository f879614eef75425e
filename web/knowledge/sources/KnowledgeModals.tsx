/*
 * Renders the one dialog that the store names, or nothing. The add dialogs report a created source
 * to analytics, and the delete dialogs get a navigation target and a callback. `from` decides
 * whether a new source is tied to the agent in the route and which receivers are reported.
 */
import { useParams } from "react-router";
import { track } from "@/services/analytics/analytics.instance";
import { ScanMode } from "@/services/knowledge/knowledge-hub";
import { useKnowledgeHubStore } from "@/stores/knowledge-hub";
import { AddFileSourceModal } from "./add/AddFileSourceModal";
import { AddWebsiteSourceModal, type AddWebsiteSourceValues } from "./add/AddWebsiteSourceModal";
import { DeleteHubSourceModal, DeleteSourceModal } from "./delete/DeleteSourceModals";

interface KnowledgeModalsProps {
  /** Whose knowledge page this is: new sources go to that agent. */
  from: "ai-agent" | "copilot";
  /** Called after a deletion, in place of the navigation. */
  onSourceDeleted?: () => void;
}

/**
 * Reported as `agent_assigned`. A source added from the copilot page counts for reply suggestions
 * too.
 */
const RECEIVERS = { "ai-agent": ["ai-agent"], copilot: ["copilot", "reply-suggestions"] };

/** The dialog that `useKnowledgeHubStore` holds. */
export function KnowledgeModals({ from, onSourceDeleted }: KnowledgeModalsProps) {
  const { agentId } = useParams();
  const currentModal = useKnowledgeHubStore((store) => store.currentModal);
  const onClose = useKnowledgeHubStore((store) => store.closeModal);
  // The hooks have to stay above this return, since React needs them in each render, with or
  // without a dialog.
  if (!currentModal) return null;

  const { type, sourceId, navigateTo } = currentModal;
  const deletion = { id: sourceId, navigateTo, onDeleted: onSourceDeleted };
  // With "copilot" the agent id is left undefined, even if the route has one.
  const addition = { agentId: from === "ai-agent" ? agentId : undefined, onClose };
  const receivers = { localization: "ai-agent", agent_assigned: RECEIVERS[from] };

  // An interval of 0 is reported as no automatic update; another value sets the flag and is sent
  // as the cycle.
  const reportWebsite = ({ pages, autoUpdateInterval }: AddWebsiteSourceValues) =>
    track().knowledgeHubSourceAdded({
      kh_source_type: "website",
      is_auto_update_clicked: autoUpdateInterval !== 0,
      auto_update_cycle: autoUpdateInterval,
      kh_website_type: ScanMode[pages].scope,
      ...receivers,
    });
  // `file.type` is an empty string when the browser can't tell the type, hence "unknown".
  const reportFile = ({ file }: { file: File }) =>
    track().knowledgeHubSourceAdded({
      kh_source_type: "file",
      is_auto_update_clicked: false,
      file_type: file.type || "unknown",
      ...receivers,
    });

  // The `key` on the delete dialogs remounts them for another source, so that no state of one
  // deletion carries over to the next.
  switch (type) {
    case "add-website":
      return <AddWebsiteSourceModal {...addition} onSourceCreated={reportWebsite} />;
    case "add-file":
      return <AddFileSourceModal {...addition} onSourceCreated={reportFile} />;
    case "delete":
      return <DeleteSourceModal {...deletion} key={sourceId} />;
    case "delete-source-v2":
      return <DeleteHubSourceModal {...deletion} key={sourceId} />;
  }
}
