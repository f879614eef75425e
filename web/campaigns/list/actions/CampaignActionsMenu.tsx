/*
 * Shows a campaign's actions behind a "more" button. Each action becomes a menu option with an
 * icon and a label, and the open state is reported to the parent with a delay. When no action can
 * be used, a button that only explains why takes the place of the menu.
 */
import { ActionMenu } from "@/design-system/action-menu/ActionMenu";
import type { ActionMenuOption } from "@/design-system/action-menu/action-menu.types";
import { Button } from "@/design-system/button/Button";
import { Icon } from "@/design-system/icon/Icon";
import { ListItem } from "@/design-system/list-item/ListItem";
import { Loader } from "@/design-system/loader/Loader";
import { useDebouncedCallback } from "@/foundation/react/use-debounced-callback";
import { MoreHoriz } from "@/icons/lib/MoreHoriz";
import type { Campaign } from "../../model/campaign.types";
import type { CampaignAction } from "./use-campaign-actions";

/** Long enough for the click that closes the menu to pass before the card reacts to clicks again. */
const REPORT_DELAY = 100;

interface CampaignActionsMenuProps {
  actions: CampaignAction[];
  campaign: Campaign;
  /**
   * Called `REPORT_DELAY` milliseconds late, for closing as well as for opening.
   */
  setIsMenuOpen?: (isOpen: boolean) => void;
}

/**
 * Takes out what goes into the list item; the key, click handler, disabled state and tooltip pass
 * through to the option.
 */
function toOption({ label, icon, isRunning, ...option }: CampaignAction): ActionMenuOption {
  const kind = option.key === "delete" ? "warning" : undefined;
  const leftNode = isRunning ? <Loader size="sm" aria-hidden /> : <Icon source={icon} />;
  return {
    ...option,
    kind,
    element: (
      <ListItem kind={kind} leftNode={leftNode}>
        {label}
      </ListItem>
    ),
  };
}

export function CampaignActionsMenu({ actions, campaign, setIsMenuOpen }: CampaignActionsMenuProps) {
  const reportOpen = useDebouncedCallback((isOpen: boolean) => setIsMenuOpen?.(isOpen), REPORT_DELAY);
  const trigger = {
    kind: "plain",
    size: "sm",
    icon: MoreHoriz,
    "aria-label": `More actions for ${campaign.name}`,
  } as const;
  // Also true for an empty list of actions, which then gives a button without a reason.
  // `aria-disabled` rather than `disabled` keeps the button focusable, so its tooltip stays within
  // reach of the keyboard.
  if (actions.every(({ disabled }) => disabled)) {
    const reason = actions.find(({ tooltipContent }) => tooltipContent)?.tooltipContent;
    return <Button {...trigger} aria-disabled tooltipContent={reason} tooltipProps={{ portal: true }} />;
  }
  return (
    <ActionMenu
      portal
      placement="bottom-end"
      options={actions.map(toOption)}
      triggerRenderer={<Button {...trigger} />}
      onOpen={() => reportOpen(true)}
      onClose={() => reportOpen(false)}
    />
  );
}
