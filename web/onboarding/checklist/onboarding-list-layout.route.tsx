/*
 * Wraps the nested onboarding routes in the section frame and passes on the shared error boundary
 * for this route.
 */
import { Outlet } from "react-router";
import { SectionLayout } from "@/design-system/app-frame/SectionLayout";

export { RouteErrorBoundary as ErrorBoundary } from "@/routing/errors/RouteErrorBoundary";

export default function OnboardingListLayout() {
  return (
    <SectionLayout contentClassName="onboarding-list-layout">
      <Outlet />
    </SectionLayout>
  );
}
