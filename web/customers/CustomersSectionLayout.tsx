/*
 * Frames the customers section, with its navigation beside the page that the router puts into the
 * outlet. The provider encloses all of it, so the navigation, the page and the syncing components
 * can share the active segment. Those components are mounted here rather than in a page, so they
 * stay while the visitor moves between the section's pages.
 */
import { useState } from "react";
import { Outlet, useLocation, useParams } from "react-router";
import { SectionLayout } from "@/design-system/app-frame/SectionLayout";
import { AppPaths } from "@/foundation/paths/location-paths";
import { useTrackSectionNavigation } from "@/routing/sections/use-track-section-navigation";
import { CampaignsOnboardingSpotlight } from "./navigation/CampaignsOnboardingSpotlight";
import { CustomersSectionNavigation } from "./navigation/CustomersSectionNavigation";
import { RealTimeSegmentCountsSync } from "./navigation/RealTimeSegmentCountsSync";
import { ShoppingCountsSync } from "./opportunities/ShoppingCountsSync";
import { ActiveSegmentProvider } from "./segments/ActiveSegmentProvider";

/**
 * The state keeps its value from the first render, so opening a customer later, from within the
 * section, doesn't change how the navigation behaves.
 */
export function CustomersSectionLayout() {
  // Without its query, which names the template, it would begin another campaign.
  useTrackSectionNavigation("customers", { skip: useLocation().pathname === AppPaths.customers.campaignsAdd });
  // In a narrow window the navigation would cover the customer whom a link leads to.
  const [wasLinkedToCustomer] = useState(useParams().customerId !== undefined);
  return (
    <ActiveSegmentProvider>
      <RealTimeSegmentCountsSync />
      <ShoppingCountsSync />
      <SectionLayout
        disableSideNavigationAutoOpen={wasLinkedToCustomer}
        sideNavigation={<CustomersSectionNavigation />}
      >
        <Outlet />
      </SectionLayout>
      <CampaignsOnboardingSpotlight />
    </ActiveSegmentProvider>
  );
}
