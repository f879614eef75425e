/*
 * Adds the rows of a file to the shared source details: its type with an icon before the common
 * end, and its page count through `lastRows`. The source and its structure come from two
 * suspending queries.
 */
import { DesignToken } from "@/design-system/tokens/design-tokens";
import { skillQuery } from "@/services/knowledge/skills.get";
import { structureQuery } from "@/services/knowledge/structure/source-structure.get";
import { FileSourceIcon } from "../../sources/FileSourceIcon";
import { SourceDetailsRow } from "../../sources/SourceDetailsRow";
import { SourceDetails } from "../SourceDetails";

export function FilePopoverDetails({ id }: { id: string }) {
  const { data: source } = skillQuery.useSuspenseQuery(id);
  const { data: structure } = structureQuery.useSuspenseQuery(id);
  // The default covers a missing type only; destructuring doesn't replace null.
  const { file_type: fileType = "" } = source;
  return (
    <SourceDetails
      source={source}
      kind="file"
      lastRows={<SourceDetailsRow label="Pages">{structure.document_count}</SourceDetailsRow>}
    >
      <SourceDetailsRow label="Type">
        <FileSourceIcon fileType={fileType} size="small" customColor={DesignToken.ContentBasicPrimary} />
        {fileType}
      </SourceDetailsRow>
    </SourceDetails>
  );
}
