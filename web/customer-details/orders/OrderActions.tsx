/*
 * Offers the links of an order as a copy button, a menu of pages or a single direct button,
 * depending on which links exist. Each use is passed to `onUse` with the key of the link, so the
 * parent can tell them apart.
 */
import { ActionMenu } from "@/design-system/action-menu/ActionMenu";
import { Button } from "@/design-system/button/Button";
import { InlineCopyButton } from "@/design-system/copy-button/InlineCopyButton";
import { Icon } from "@/design-system/icon/Icon";
import { openExternalUrl } from "@/foundation/links/open-external-url";
import { MoreHoriz } from "@/icons/lib/MoreHoriz";
import { OpenInNew } from "@/icons/lib/OpenInNew";
import type { OrderLinks } from "@/services/store-orders/store-links";
import { StoreLinkButton } from "../store/StoreLinkButton";
import styles from "./Orders.module.css";

/**
 * The order here is the order in the menu.
 */
const PAGES = [
  { link: "orderUrl", label: "View details" },
  { link: "editUrl", label: "Edit order" },
] as const;

interface OrderActionsProps {
  links: OrderLinks;
  /** Keeps the menu even for a single page. */
  alwaysMenu?: boolean;
  /** Called when a link has been copied or opened. */
  onUse: (link: keyof OrderLinks) => void;
}

/** Copies an order's link and opens its pages in the store's admin. */
export function OrderActions({ links, alwaysMenu = false, onUse }: OrderActionsProps) {
  // Pages without a link are dropped, so an order without any page gets no menu.
  const pages = PAGES.filter(({ link }) => links[link]);
  const [first] = pages;
  // One page alone doesn't need a menu. With just an `orderUrl` the result is a "View details"
  // button; add a `statusPageUrl` and it becomes a copy button beside a menu with that one option.
  if (first && pages.length === 1 && !links.statusPageUrl && !alwaysMenu) {
    return <StoreLinkButton url={links[first.link]} label={first.label} onClick={() => onUse(first.link)} />;
  }
  const options = pages.map(({ link, label }) => ({
    key: link,
    element: (
      <span className={styles.option}>
        {label}
        <Icon source={OpenInNew} size="small" />
      </span>
    ),
    onClick() {
      // The link can't be empty here, as `pages` holds only those that have one.
      openExternalUrl(links[link]);
      onUse(link);
    },
  }));
  return (
    <>
      {links.statusPageUrl && (
        <InlineCopyButton
          textToCopy={links.statusPageUrl}
          tooltipText="Copy order link"
          onCopy={() => onUse("statusPageUrl")}
        />
      )}
      {first && (
        <ActionMenu
          portal
          placement="bottom"
          options={options}
          triggerRenderer={<Button kind="plain" size="xs" icon={MoreHoriz} aria-label="Order actions" />}
        />
      )}
    </>
  );
}
