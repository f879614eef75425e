/*
 * Defines the table columns for sources of mixed types. The source's type decides which name cell
 * and which actions a row gets: hub types bring their own menu, while the caller supplies the
 * actions for websites and files. Cells get only the id and load the rest themselves, which is why
 * they sit in Suspense boundaries.
 */
import { type ReactNode, Suspense } from "react";
import { Flex } from "@/design-system/flex/Flex";
import { SkeletonText } from "@/design-system/skeleton/SkeletonText";
import type { TableColumn } from "@/design-system/table/table.types";
import { formatDate } from "@/foundation/format/date.format";
import { isHubSourceType, type KnowledgeSource } from "@/services/knowledge/knowledge.types";
import { Author } from "../source/Author";
import { HubSourceActionsMenu } from "./SourceActionsMenu";
import { FileSourceNameCell, HubSourceNameCell, WebsiteSourceNameCell } from "./source-name-cells";

/**
 * Hub types are sorted out first. Of the rest, `FILE` gets the file cell and whatever remains is
 * treated as a website.
 */
function renderName({ id, source_type }: KnowledgeSource): ReactNode {
  if (isHubSourceType(source_type)) return <HubSourceNameCell sourceId={id} />;
  return source_type === "FILE" ? <FileSourceNameCell sourceId={id} /> : <WebsiteSourceNameCell sourceId={id} />;
}

/** The columns of a list of sources. Create them once: `renderLearnedActions` is the end of a website's or file's row. */
export const createSourceColumns = (
  renderLearnedActions: (sourceId: string) => ReactNode,
): TableColumn<KnowledgeSource>[] => [
  {
    key: "name",
    header: "Name",
    // Pinned, it has to leave room for the others on a phone.
    size: 144,
    fullWidth: true,
    // A boundary for each cell lets one name load behind its skeleton while the other cells stay
    // visible.
    renderCell: (source) => (
      <Suspense fallback={<SkeletonText animated width={180} height={16} />}>{renderName(source)}</Suspense>
    ),
  },
  {
    key: "created_at",
    header: "Added",
    size: 130,
    renderCell: ({ created_at }) => formatDate(created_at, "date-only-medium"),
  },
  {
    key: "created_by",
    header: "Added by",
    size: 180,
    renderCell: ({ created_by }) => <Author createdBy={created_by} />,
  },
  {
    key: "actions",
    header: "",
    size: 136,
    // Without a fallback, the place of the learned actions stays empty while they load.
    renderCell: ({ id, source_type }) => (
      <Flex justifyContent="flex-end">
        {isHubSourceType(source_type) ? (
          <HubSourceActionsMenu sourceId={id} sourceType={source_type} />
        ) : (
          <Suspense>{renderLearnedActions(id)}</Suspense>
        )}
      </Flex>
    ),
  },
];
