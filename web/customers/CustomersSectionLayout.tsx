import { useState } from "react";
import { Outlet, useParams } from "react-router";
import { SectionLayout } from "@/design-system/app-frame/SectionLayout";
import { useTrackSectionNavigation } from "@/routing/sections/use-track-section-navigation";
import { CampaignsOnboardingSpotlight } from "./navigation/CampaignsOnboardingSpotlight";
import { CustomersSectionNavigation } from "./navigation/CustomersSectionNavigation";
import { RealTimeSegmentCountsSync } from "./navigation/RealTimeSegmentCountsSync";
import { ShoppingCountsSync } from "./opportunities/ShoppingCountsSync";
import { ActiveSegmentProvider } from "./segments/ActiveSegmentProvider";

export function CustomersSectionLayout() {
  useTrackSectionNavigation("customers");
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
