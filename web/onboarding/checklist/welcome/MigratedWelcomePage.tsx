/*
 * Stacks the video, the summary of the workspace, the steps and the offer of a chat with an
 * expert. Only the steps sit in a ChecklistBoundary, so the other sections stay when they can't be
 * loaded.
 */
import { useId } from "react";
import { Heading } from "@/design-system/heading/Heading";
import { Page } from "@/design-system/page/Page";
import { MIGRATED_STEPS } from "@/services/onboarding/checklist-step-keys";
import { ChecklistBoundary } from "../ChecklistBoundary";
import { useMayTakeStep } from "../model/checklist-steps";
import { ChecklistStepList } from "../steps/ChecklistStepList";
import { useTrackChecklistVisited } from "../use-track-checklist-visited";
import styles from "./MigratedWelcomePage.module.css";
import { migratedChecklistConfig } from "./migrated-checklist";
import { ProductExpertBanner } from "./ProductExpertBanner";
import { WelcomeVideoBlock } from "./WelcomeVideoBlock";
import { WorkspaceReadySection } from "./WorkspaceReadySection";

/** What a workspace opens on in its first week after the move from the legacy products. */
export function MigratedWelcomePage() {
  const stepsHeadingId = useId();
  // The predicate from useMayTakeStep is applied to the migrated steps in turn. If none passes,
  // the whole section goes, so no heading is left above an empty list.
  const hasSteps = MIGRATED_STEPS.some(useMayTakeStep());
  // Without a tab name, the event carries no tab_name.
  useTrackChecklistVisited();
  return (
    <Page title="Getting started">
      <div className={styles.sections}>
        <WelcomeVideoBlock />
        <WorkspaceReadySection />
        {hasSteps && (
          <section className={styles.steps}>
            <Heading as="h2" size="sm" id={stepsHeadingId}>
              Get more from Ruxo
            </Heading>
            <ChecklistBoundary>
              <ChecklistStepList config={migratedChecklistConfig} aria-labelledby={stepsHeadingId} />
            </ChecklistBoundary>
          </section>
        )}
        <ProductExpertBanner />
      </div>
    </Page>
  );
}
