import type { ReactNode } from "react";
import { memo } from "react";
import { type NavigateFunction, useNavigate } from "react-router";
import { ActionMenu } from "@/design-system/action-menu/ActionMenu";
import type { ActionMenuOption } from "@/design-system/action-menu/action-menu.types";
import { useAppFrame } from "@/design-system/app-frame/app-frame-context";
import { Button } from "@/design-system/button/Button";
import { Icon } from "@/design-system/icon/Icon";
import { Pill } from "@/design-system/pill/Pill";
import { Text } from "@/design-system/text/Text";
import { SettingsPaths } from "@/foundation/paths/settings-paths";
import { ticketRulesPaths } from "@/foundation/paths/ticket-paths";
import type { IconComponent } from "@/icons/icon-component";
import { Add } from "@/icons/lib/Add";
import { Automation } from "@/icons/lib/Automation";
import { EmailLetter } from "@/icons/lib/EmailLetter";
import { listSettingsItems, SettingsNavigationItemId } from "@/routing/settings/settings-navigation";
import { useVisibleSettingsNavigation } from "@/routing/settings/use-visible-settings-navigation";
import { useIsEmailActive } from "@/services/fernholt/mailboxes/use-is-email-active";
import styles from "./InboxCreateMenu.module.css";

interface CreateMenuSubItemProps {
  icon: IconComponent;
  header: string;
  description: string;
  rightNode?: ReactNode;
}

function CreateMenuSubItem({ icon, header, description, rightNode }: CreateMenuSubItemProps) {
  return (
    <div className={styles.item}>
      <span className={styles.item__icon}>
        <Icon source={icon} />
      </span>
      <div className={styles.item__texts}>
        <Text as="div" size="md">
          {header}
        </Text>
        <Text as="div" size="xs" className={styles.item__description}>
          {description}
        </Text>
      </div>
      {rightNode}
    </div>
  );
}

/** A component of its own, so that the status is only requested once the menu is open. */
function EmailStatus() {
  return useIsEmailActive() ? <Pill size="sm" kind="success" value="On" /> : null;
}

/** Leads to the places where the workspace is extended, as far as the viewer may open them. */
export function InboxCreateMenu() {
  return <Menu navigate={useNavigate()} />;
}

/** Memoized, since `useNavigate` renders its caller on every navigation. */
const Menu = memo(function Menu({ navigate }: { navigate: NavigateFunction }) {
  const { setUnpinnedNavigationVisibility } = useAppFrame();
  const settings = listSettingsItems(useVisibleSettingsNavigation()).map(({ id }) => id);

  const entry = (key: string, path: string, item: CreateMenuSubItemProps): ActionMenuOption => ({
    key,
    element: <CreateMenuSubItem {...item} />,
    onClick() {
      setUnpinnedNavigationVisibility(false);
      void navigate(path);
    },
  });

  const options: ActionMenuOption[] = [];
  if (settings.includes(SettingsNavigationItemId.TICKET_RULES)) {
    options.push(
      { key: "automations", element: "Automate", groupHeader: true },
      entry("create-ticket-rule", `${ticketRulesPaths.settings}?source=inbox_menu`, {
        icon: Automation,
        header: "Create ticket rule",
        description: "Manage and route tickets automatically",
      }),
    );
  }
  if (settings.includes(SettingsNavigationItemId.EMAIL)) {
    options.push(
      { key: "channels", element: "Connect a channel", groupHeader: true },
      entry("email", SettingsPaths.EMAIL_FORWARDING, {
        icon: EmailLetter,
        header: "Email",
        description: "Turn emails into tickets",
        rightNode: <EmailStatus />,
      }),
    );
  }
  if (options.length === 0) return null;

  return (
    <ActionMenu
      aria-label="Create"
      placement="bottom-start"
      portal
      triggerRenderer={<Button kind="secondary" size="xs" icon={Add} aria-label="Create" />}
      options={options}
    />
  );
});
