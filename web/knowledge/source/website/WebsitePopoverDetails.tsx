/*
 * Lists facts about a website: its address, when it was last learned and how many pages it has.
 * Address and date come from the source record, the count from the structure. The first two rows
 * are left out when there is no value to show; the count is shown even when it is 0.
 */
import { Link } from "@/design-system/link/Link";
import { DateFormat, formatDate } from "@/foundation/format/date.format";
import { safeLink } from "@/foundation/links/safe-link";
import { skillQuery } from "@/services/knowledge/skills.get";
import { structureQuery } from "@/services/knowledge/structure/source-structure.get";
import { SourceDetailsRow } from "../../sources/SourceDetailsRow";
import { SourceDetails } from "../SourceDetails";

export function WebsitePopoverDetails({ id }: { id: string }) {
  const { data: source } = skillQuery.useSuspenseQuery(id);
  const { data: structure } = structureQuery.useSuspenseQuery(id);
  // Decides whether there is a URL row at all. The link goes to this value, while its text is the
  // address as stored.
  const url = safeLink(source.url);
  return (
    <SourceDetails
      source={source}
      kind="website"
      lastRows={
        <>
          {source.learned_at && (
            <SourceDetailsRow label="Last updated">
              {formatDate(source.learned_at, DateFormat.DateOnlyMedium)}
            </SourceDetailsRow>
          )}
          <SourceDetailsRow label="Pages">{structure.document_count}</SourceDetailsRow>
        </>
      }
    >
      {url && (
        <SourceDetailsRow label="URL">
          <Link href={url} target="_blank" rel="noopener noreferrer">
            {source.url}
          </Link>
        </SourceDetailsRow>
      )}
    </SourceDetails>
  );
}
