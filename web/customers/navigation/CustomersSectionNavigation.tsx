import { useCanManageCampaigns } from "@/campaigns/access/use-can-manage-campaigns";
import { SideNavigation } from "@/design-system/side-navigation/SideNavigation";
import { CampaignsGroup } from "./CampaignsGroup";
import { ContactsGroup } from "./ContactsGroup";
import { RealTimeGroup } from "./RealTimeGroup";

export function CustomersSectionNavigation() {
  const canManageCampaigns = useCanManageCampaigns();
  return (
    <SideNavigation title="Customers" customFooter={null}>
      <RealTimeGroup />
      <ContactsGroup />
      {canManageCampaigns && <CampaignsGroup />}
    </SideNavigation>
  );
}
