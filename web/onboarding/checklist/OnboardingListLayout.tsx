/*
 * Puts its children into the shared section layout, with a class name for styling the list.
 */
import type { ReactNode } from "react";
import { SectionLayout } from "@/design-system/app-frame/SectionLayout";

export const OnboardingListLayout = ({ children }: { children: ReactNode }) => (
  <SectionLayout contentClassName="onboarding-list-layout">{children}</SectionLayout>
);
