import { SideNavigation } from "@/design-system/side-navigation/SideNavigation";
import { RealTimeGroup } from "./RealTimeGroup";

export function CustomersSectionNavigation() {
  return (
    <SideNavigation title="Customers" customFooter={null}>
      <RealTimeGroup />
    </SideNavigation>
  );
}
