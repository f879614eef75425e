import type { ShouldRevalidateFunctionArgs } from "react-router";
import { noop } from "@/foundation/async/noop";
import { lazyWhenOnline } from "@/foundation/react/lazy-when-online";
import type { RouteHandle } from "@/routing/titles/page-titles";
import { aiAgentsQuery } from "@/services/ai-agents/agents/agents.list";
import { signedInLoader } from "@/services/auth/signed-in-loader";
import { hubSourcesQuery } from "@/services/knowledge/hub/hub-sources.list";
import { skillsQuery } from "@/services/knowledge/skills.list";
import { ensureOnboardingConfiguration } from "@/services/onboarding/configuration.get";
import { isMigratedChecklistDue, useIsMigratedChecklistDue } from "@/services/onboarding/migrated-checklist";
import { ChecklistStagesPage } from "./ChecklistStagesPage";
import { prefetchChecklistStage } from "./model/checklist-stage";

export { RouteErrorBoundary as ErrorBoundary } from "@/routing/errors/RouteErrorBoundary";

const MigratedWelcomePage = lazyWhenOnline(
  async () => (await import("./welcome/MigratedWelcomePage")).MigratedWelcomePage,
);

export const handle: RouteHandle = {
  pageTitle: { title: "Getting started", description: "What is left to set up, and what to do next." },
};

export const clientLoader = signedInLoader(async () => {
  prefetchChecklistStage();
  void aiAgentsQuery.prefetch();
  void skillsQuery.prefetch();
  void hubSourcesQuery.prefetch();
  void ensureOnboardingConfiguration().catch(noop);
  await isMigratedChecklistDue();
  return null;
});

/** The tab is in the URL. */
export const shouldRevalidate = ({ currentUrl, nextUrl, defaultShouldRevalidate }: ShouldRevalidateFunctionArgs) =>
  currentUrl.search === nextUrl.search && defaultShouldRevalidate;

export default function Checklist() {
  return useIsMigratedChecklistDue() ? <MigratedWelcomePage /> : <ChecklistStagesPage />;
}
