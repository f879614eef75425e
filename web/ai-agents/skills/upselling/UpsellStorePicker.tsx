/*
 * Offers the stores that can be chosen for upselling, and a way to add one when the list is empty
 * or lacks the right store. The picker holds no selection of its own: the parent passes the chosen
 * uuid and gets the new one through onSelect. Further stores are requested when the list is
 * scrolled to its end.
 */
import { useNavigate } from "react-router";
import { RouteButton } from "@/design-system/button/RouteButton";
import { Icon } from "@/design-system/icon/Icon";
import { Picker } from "@/design-system/picker/Picker";
import { Text } from "@/design-system/text/Text";
import { SettingsPaths } from "@/foundation/paths/settings-paths";
import { Add } from "@/icons/lib/Add";
import { ShopifyColored } from "@/icons/lib/ShopifyColored";
import type { Website } from "@/services/websites/websites.types";
import styles from "./Upselling.module.css";

interface UpsellStorePickerProps {
  websites: Website[];
  /**
   * Null when no store is chosen. A uuid that isn't among the websites also leaves the picker
   * showing its placeholder.
   */
  selectedWebsiteUuid: string | null;
  disabled: boolean;
  hasNextPage: boolean;
  onSelect: (uuid: string) => void;
  onLoadMore: () => void;
}

export function UpsellStorePicker({
  websites,
  selectedWebsiteUuid,
  disabled,
  hasNextPage,
  onSelect,
  onLoadMore,
}: UpsellStorePickerProps) {
  const navigate = useNavigate();
  // The uuid serves as the key, so the key of a chosen option can be handed to onSelect as it is.
  const options = websites.map(({ uuid, hostname }) => ({ key: uuid, name: hostname, icon: ShopifyColored }));
  return (
    <Picker
      ariaLabel="Select Shopify store"
      placeholder="Select store"
      size="large"
      // A search would miss the stores that aren't loaded.
      searchMode={hasNextPage ? "never" : "auto"}
      hideClearButton
      listFullWidth
      disabled={disabled}
      options={options}
      selected={options.filter(({ key }) => key === selectedWebsiteUuid)}
      onSelect={(chosen) => chosen?.[0] && onSelect(chosen[0].key)}
      virtuosoProps={{ endReached: onLoadMore }}
      footerItem={{
        leftNode: <Icon source={Add} size="small" />,
        children: "Connect new store",
        // Leaves the page for the settings, and the dialog with it.
        onClick: () => void navigate(SettingsPaths.ADD_WEBSITE),
      }}
    />
  );
}

export const UpsellNoStores = () => (
  <div className={styles["no-stores"]}>
    <Icon source={ShopifyColored} size="large" />
    <Text as="div" className={styles.secondary}>
      Add your Shopify store to upsell in chats.
    </Text>
    <RouteButton kind="primary" size="lg" to={SettingsPaths.ADD_WEBSITE}>
      Add store
    </RouteButton>
  </div>
);
