/*
 * Puts a button in the header whose popover holds the switch for showing several campaigns in one
 * visit. The switch has no state of its own: its position comes from
 * `useMultipleCampaignsSetting`, and a change goes out through `useToggleMultipleCampaigns`.
 */
import { Button } from "@/design-system/button/Button";
import { Flex } from "@/design-system/flex/Flex";
import { Heading } from "@/design-system/heading/Heading";
import { Popover } from "@/design-system/popover/Popover";
import { Switch } from "@/design-system/switch/Switch";
import { Text } from "@/design-system/text/Text";
import { Adjust } from "@/icons/lib/Adjust";
import { Permission } from "@/services/permissions/permissions";
import { usePermission } from "@/services/permissions/use-permission";
import { CampaignStrings } from "../../campaign-strings";
import styles from "./MultipleCampaignsSetting.module.css";
import {
  MAX_CAMPAIGNS_PER_VISIT,
  useMultipleCampaignsSetting,
  useToggleMultipleCampaigns,
} from "./use-multiple-campaigns";

/**
 * Serves as both the visible heading and the accessible name of the switch, so the two agree.
 */
const TITLE = "Multiple campaigns";

function CampaignsHeaderPopover() {
  const { areMultipleCampaignsEnabled, isLoading } = useMultipleCampaignsSetting();
  // The switch shows its loading state both while the setting is being read and while a change is
  // being saved, so `isLoading` and `isPending` are both needed.
  const { toggleMultipleCampaigns, isPending } = useToggleMultipleCampaigns();
  const { triggerAriaLabel } = CampaignStrings.campaigns.multipleCampaignsSetting;
  return (
    <Popover
      portal
      placement="bottom-end"
      ariaLabel={triggerAriaLabel}
      triggerRenderer={<Button kind="text" size="sm" icon={Adjust} aria-label={triggerAriaLabel} />}
    >
      <div className={styles.setting}>
        <Flex justifyContent="space-between" alignItems="center">
          <Heading as="h2" size="xs">
            {TITLE}
          </Heading>
          <Switch
            size="compact"
            ariaLabel={TITLE}
            on={areMultipleCampaignsEnabled}
            state={isLoading || isPending ? "loading" : "regular"}
            onChange={toggleMultipleCampaigns}
          />
        </Flex>
        <Text size="sm" className={styles.description}>
          When enabled, customers will see all campaigns that match conditions during their visit, up to a maximum of{" "}
          {MAX_CAMPAIGNS_PER_VISIT}.
        </Text>
      </div>
    </Popover>
  );
}

/**
 * The permission is checked out here so that the hooks in the popover component, and the request
 * for the setting, don't run for users who can't change it. Without the permission, nothing is
 * rendered.
 */
export function MultipleCampaignsSetting() {
  return usePermission(Permission.ManageAllGreetings) && <CampaignsHeaderPopover />;
}
