import { useSearchParamsWriter } from "@/routing/search-params/use-search-params-writer";
import type { KnowledgeSourceTab } from "@/services/knowledge/knowledge-hub";
import { useActiveSourceTab } from "../navigation/use-knowledge-referrer";

/** The tab of a list of sources, which the URL keeps. */
export function useSourcesFilter() {
  const activeSource = useActiveSourceTab();
  const writeParams = useSearchParamsWriter();
  return {
    activeSource,
    onSourceChange: (tab: KnowledgeSourceTab) => writeParams({ source: tab === "all" ? null : tab }),
  };
}
