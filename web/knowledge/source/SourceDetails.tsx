/*
 * Fills the details popover of an open source: the name, the caller's own rows, who added it and
 * when, then the caller's last rows. The kind of source selects the delete dialog, and the open
 * knowledge page supplies the list to return to after a deletion.
 */
import type { ReactNode } from "react";
import { Icon } from "@/design-system/icon/Icon";
import { DesignToken } from "@/design-system/tokens/design-tokens";
import { DateFormat, formatDate } from "@/foundation/format/date.format";
import { Calendar } from "@/icons/lib/Calendar";
import { useCanManageAiAgents } from "@/services/ai-agents/agents/use-can-manage-ai-agents";
import type { KnowledgeSourceKind } from "@/services/knowledge/knowledge-hub";
import { useKnowledgePage } from "../navigation/use-knowledge-page";
import { useOpenDeleteSourceModal } from "../navigation/use-open-delete-source-modal";
import { SourceDetailsPopover } from "../sources/SourceDetailsPopover";
import { SourceDetailsRow } from "../sources/SourceDetailsRow";
import { Author } from "./Author";

interface SourceDetailsProps {
  /**
   * Without `created_by` the row "Added by" is left out altogether, rather than naming an unknown
   * author.
   */
  source: { id: string; name: string; created_by?: string; created_at: string };
  kind: KnowledgeSourceKind;
  /** Rows before those that every source has. */
  children?: ReactNode;
  /** Rows after them. */
  lastRows?: ReactNode;
}

/** What there is to know about an open source, and its deletion for teammates who may. */
export function SourceDetails({ source, kind, children, lastRows }: SourceDetailsProps) {
  const canManage = useCanManageAiAgents();
  const { rootPath } = useKnowledgePage();
  // Chooses the dialog: a website or a file gets "delete", while other kinds, such as an article,
  // get "delete-source-v2".
  const isLearned = kind === "website" || kind === "file";
  // The root path is passed on because the default is built from the route's agent, which the
  // Copilot's pages don't have. A source opened from the playground leads back there regardless of
  // this path.
  const openDeleteModal = useOpenDeleteSourceModal({
    sourceId: source.id,
    sourceType: kind,
    modal: isLearned ? "delete" : "delete-source-v2",
    knowledgeRootPath: rootPath,
  });
  // The delete handler is created for everyone, since hooks must run on each render, but it
  // reaches the popover only for teammates who may manage agents.
  return (
    <SourceDetailsPopover onDelete={canManage ? openDeleteModal : undefined}>
      <SourceDetailsRow label="Name">{source.name}</SourceDetailsRow>
      {children}
      {source.created_by && (
        <SourceDetailsRow label="Added by">
          <Author createdBy={source.created_by} withTooltip maxWidth={188} />
        </SourceDetailsRow>
      )}
      <SourceDetailsRow label="Added on">
        <Icon source={Calendar} size="small" color={DesignToken.ContentBasicSecondary} />
        {formatDate(source.created_at, DateFormat.DateOnlyMedium)}
      </SourceDetailsRow>
      {lastRows}
    </SourceDetailsPopover>
  );
}
