/*
 * Turns a source id into the name cell of its row, with one component each for files, websites and
 * hub sources. Each reads its source with a suspending query, files and websites from `skillQuery`
 * and the others from `hubSourceQuery`, and maps the result to the props of one shared cell. The
 * caller therefore has to provide a Suspense boundary.
 */
import { Icon } from "@/design-system/icon/Icon";
import { DesignToken } from "@/design-system/tokens/design-tokens";
import { countOf } from "@/foundation/format/numbers";
import { World } from "@/icons/lib/World";
import { hubSourceQuery } from "@/services/knowledge/hub/hub-sources.get";
import type { LearnedSource } from "@/services/knowledge/knowledge.types";
import { getKnowledgeSourceState } from "@/services/knowledge/knowledge-hub";
import { skillQuery } from "@/services/knowledge/skills.get";
import { FileSourceIcon } from "./FileSourceIcon";
import { KnowledgeSourceIcon } from "./KnowledgeSourceIcon";
import { SourceNameCell } from "./SourceNameCell";

interface CellProps {
  sourceId: string;
}

export function FileSourceNameCell({ sourceId }: CellProps) {
  const { data: source } = skillQuery.useSuspenseQuery(sourceId);
  return (
    <SourceNameCell
      type="files"
      name={source.name}
      status={source.status}
      learnedDate={source.learned_at}
      icon={<FileSourceIcon fileType={source.file_type ?? ""} />}
    />
  );
}

/** While a website is learned for the first time, its pages count up. */
function getPagesHint({ learned_at, learning_progress, status }: LearnedSource): string | undefined {
  // Missing progress counts as zero pages, which gives no hint.
  const count = learning_progress?.scraped_pages ?? 0;
  // The hint also stays away once there is a learned date, or when `getKnowledgeSourceState`
  // returns a state to show for this status.
  if (learned_at || count === 0 || getKnowledgeSourceState(status, learned_at)) return undefined;
  return `- ${countOf(count, "page")} added`;
}

export function WebsiteSourceNameCell({ sourceId }: CellProps) {
  const { data: source } = skillQuery.useSuspenseQuery(sourceId);
  // The URL may be missing; the empty default keeps `replace` below from failing.
  const { name, url = "", status, learned_at } = source;
  // Only a completed source shows its stored name as the detail; until then the full URL stands
  // there.
  const isSettled = status === "COMPLETED";
  return (
    <SourceNameCell
      type="websites"
      name={url.replace(/^https?:\/\/(www\.)?|\/$/gi, "")}
      status={status}
      learnedDate={learned_at}
      icon={<Icon source={World} size="large" color={DesignToken.SurfaceAvatarMain3} />}
      detail={isSettled ? name : url}
      hint={getPagesHint(source)}
    />
  );
}

/** An article, or a question with its answer. */
export function HubSourceNameCell({ sourceId }: CellProps) {
  const { data: source } = hubSourceQuery.useSuspenseQuery(sourceId);
  return (
    <SourceNameCell
      type={source.type === "QUESTION_ANSWER" ? "faq" : "articles"}
      name={source.name}
      status={source.status}
      // A written text exists from the start, whether or not agents have received it.
      learnedDate={source.created_at}
      isNew={source.synchronized_at === null}
      icon={<KnowledgeSourceIcon sourceType={source.type.toLowerCase()} name={source.name} size="large" />}
    />
  );
}
