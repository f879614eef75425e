import { useSearchParams } from "react-router";
import { useSearchParamsWriter } from "@/routing/search-params/use-search-params-writer";
import { CHECKLIST_TABS, type ChecklistTab } from "./checklist-tabs";
import { type ChecklistStage, isChecklistStage } from "./model/checklist-stage";

interface SetOptions {
  /** Replaces the history entry, for a change that the user didn't ask for. */
  replace?: boolean;
}

/** The open tab, which is in the URL. Without one there, and for an unknown one, it is the default. */
export function useChecklistTab({ defaultTab }: { defaultTab: ChecklistStage }) {
  const [searchParams] = useSearchParams();
  const write = useSearchParamsWriter();
  const tab = searchParams.get("tab");
  const activeTab: ChecklistTab = CHECKLIST_TABS[isChecklistStage(tab) ? tab : defaultTab];
  return {
    activeTab,
    setActiveTab: (key: ChecklistStage, { replace = false }: SetOptions = {}) =>
      write({ tab: key }, { push: !replace }),
  };
}
