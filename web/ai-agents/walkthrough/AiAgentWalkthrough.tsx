/*
 * Lays out the walkthrough page and gives its sections one shared context. A section calls
 * navigateTo with a target, which stores a numbered request in state, publishes it through the
 * context and scrolls to the target's section. Used sections and tabs are gathered in a ref, so
 * that recording them causes no render, and they go out as one analytics event when the page
 * unmounts.
 */
import { useCallback, useMemo, useRef, useState } from "react";
import { useLocation } from "react-router";
import { prefersReducedMotion } from "@/foundation/react/reduced-motion";
import { useMountEffect } from "@/foundation/react/use-mount-effect";
import { track } from "@/services/analytics/analytics.instance";
import { SkillSettingsDialog } from "../skills/SkillSettingsDialog";
import { ChatHandlingSection } from "./ChatHandlingSection";
import { KnowledgeShowcaseSection } from "./KnowledgeShowcaseSection";
import { LaunchBlockSection } from "./LaunchBlockSection";
import { SkillsShowcaseSection } from "./SkillsShowcaseSection";
import { UseCasesSection } from "./UseCasesSection";
import { useSkillSettings } from "./use-skill-settings";
import styles from "./Walkthrough.module.css";
import {
  WalkthroughContext,
  type WalkthroughRequest,
  type WalkthroughSectionId,
  type WalkthroughTarget,
} from "./walkthrough-navigation";

/**
 * An id that matches no element, such as an outdated hash, does nothing.
 */
const scrollTo = (sectionId: string, behavior: ScrollBehavior) =>
  document.getElementById(sectionId)?.scrollIntoView({ behavior, block: "start" });

/** Reports, when the page is left, which of its sections and tabs were used. */
function useInteractionReport() {
  const used = useRef({ sections: new Set<string>(), tabs: new Set<string>() });
  useMountEffect(() => {
    // The cleanup keeps the two sets it saw on mount. Later uses must therefore be added to these
    // same sets; assigning new ones would leave them out of the report.
    const { sections, tabs } = used.current;
    return () => track().aiAgentWalkthroughViewed({ used_sections: [...sections], used_tabs: [...tabs] });
  });
  return useCallback((sectionId: WalkthroughSectionId, tabId?: string) => {
    used.current.sections.add(sectionId);
    if (tabId) used.current.tabs.add(`${sectionId}/${tabId}`);
  }, []);
}

/** Shows what an AI agent can do, and leads into its settings. */
export function AiAgentWalkthrough() {
  const { hash } = useLocation();
  const [request, setRequest] = useState<WalkthroughRequest | null>(null);
  const reportInteraction = useInteractionReport();
  // The dialog is rendered once here, for whichever section opens a skill. Its key is the current
  // skill, so a switch to another one mounts it afresh.
  const { currentModal, closeModal } = useSkillSettings();

  const navigateTo = useCallback((target: WalkthroughTarget) => {
    // Counting up makes a repeated target a new request: two clicks on the same card give 1 and
    // then 2.
    setRequest((last) => ({ ...target, requestId: (last?.requestId ?? 0) + 1 }));
    scrollTo(target.sectionId, prefersReducedMotion() ? "instant" : "smooth");
  }, []);

  useMountEffect(() => {
    if (hash) scrollTo(hash.slice(1), "instant");
  });

  // Without the memo, each render would hand the context's readers a new object and render them
  // again.
  const navigation = useMemo(
    () => ({ request, navigateTo, reportInteraction }),
    [request, navigateTo, reportInteraction],
  );
  return (
    <WalkthroughContext value={navigation}>
      <div className={styles.page}>
        <div className={styles.page__content}>
          <UseCasesSection />
          <ChatHandlingSection />
          <KnowledgeShowcaseSection />
          <SkillsShowcaseSection />
          <LaunchBlockSection />
        </div>
      </div>
      <SkillSettingsDialog key={currentModal} selectedSkill={currentModal} onClose={closeModal} />
    </WalkthroughContext>
  );
}
