/*
 * Defines the route of the checklist: its title, its loader and its page. The loader starts the
 * requests that the page will need and waits only to learn whether the migrated checklist is due.
 * The component reads the same answer to choose between the migrated welcome page and the
 * checklist with its stages.
 */
import type { ShouldRevalidateFunctionArgs } from "react-router";
import { noop } from "@/foundation/async/noop";
import { lazyWhenOnline } from "@/foundation/react/lazy-when-online";
import { RestrictAccess } from "@/routing/access/RestrictAccess";
import type { RouteHandle } from "@/routing/titles/page-titles";
import { Product } from "@/services/accounts/products/products";
import { aiAgentsQuery } from "@/services/ai-agents/agents/agents.list";
import { signedInLoader } from "@/services/auth/signed-in-loader";
import { hubSourcesQuery } from "@/services/knowledge/hub/hub-sources.list";
import { skillsQuery } from "@/services/knowledge/skills.list";
import { ensureOnboardingConfiguration } from "@/services/onboarding/configuration.get";
import { isMigratedChecklistDue, useIsMigratedChecklistDue } from "@/services/onboarding/migrated-checklist";
import { lacksPermission, Permission } from "@/services/permissions/permissions";
import { ChecklistStagesPage } from "./ChecklistStagesPage";
import { prefetchChecklistStage } from "./model/checklist-stage";

export { RouteErrorBoundary as ErrorBoundary } from "@/routing/errors/RouteErrorBoundary";

/**
 * Imported on demand, so that the other checklist doesn't have to bring this page's code along.
 */
const MigratedWelcomePage = lazyWhenOnline(
  async () => (await import("./welcome/MigratedWelcomePage")).MigratedWelcomePage,
);

const TITLE = "Getting started";

export const handle: RouteHandle = {
  pageTitle: { title: TITLE, description: "What is left to set up, and what to do next." },
};

export const loader = signedInLoader(async () => {
  if (!lacksPermission(Permission.MessagingModuleAccess)) prefetchChecklistStage();
  void aiAgentsQuery.prefetch();
  void skillsQuery.prefetch();
  void hubSourcesQuery.prefetch();
  // A failure is dropped here, as nobody awaits this promise and it would surface as an unhandled
  // rejection. The steps that read the configuration meet the error themselves, inside
  // ChecklistBoundary.
  void ensureOnboardingConfiguration().catch(noop);
  // Awaited, unlike the prefetches above, because it decides which page is rendered at all.
  await isMigratedChecklistDue();
  return null;
});

/** The tab is in the URL. */
export const shouldRevalidate = ({ currentUrl, nextUrl, defaultShouldRevalidate }: ShouldRevalidateFunctionArgs) =>
  currentUrl.search === nextUrl.search && defaultShouldRevalidate;

export default function Checklist() {
  // Comes before RestrictAccess, so the product check covers only the checklist with the stages.
  if (useIsMigratedChecklistDue()) return <MigratedWelcomePage />;
  return (
    <RestrictAccess product={Product.Quintaro} header={TITLE}>
      <ChecklistStagesPage />
    </RestrictAccess>
  );
}
