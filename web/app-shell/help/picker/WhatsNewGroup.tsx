/*
 * Renders the recent product updates as menu links, each with a marker, a title and its age,
 * followed by a link to the complete list. useListedUpdates delivers the rows already sorted, cut
 * to length and flagged as unread, so the rendering adds only layout, age text and click tracking.
 */
import { classNames } from "@/design-system/class-names";
import { Icon } from "@/design-system/icon/Icon";
import { RichMenuGroup, RichMenuItem } from "@/design-system/rich-menu/RichMenuItem";
import { Text } from "@/design-system/text/Text";
import { OpenInNew } from "@/icons/lib/OpenInNew";
import { track } from "@/services/analytics/analytics.instance";
import { formatUpdateAge } from "./format-update-age";
import styles from "./HelpPicker.module.css";
import { type ListedUpdate, useListedUpdates } from "./listed-updates";

/**
 * Positions are reported from 1, so the row at index 0 is sent as position 1.
 */
function reportUpdate({ id, isUnread }: ListedUpdate, index: number): void {
  track().helpPickerItemClicked({
    help_picker_item: "product_update",
    product_update_id: id,
    product_update_position: index + 1,
    product_update_unread: isUnread,
  });
}

/** The newest changes of the product. Absent when they can't be read. */
export function WhatsNewGroup() {
  const { updates, allUpdatesUrl } = useListedUpdates();
  // Without rows the link to all updates goes too. Past this point a feed must exist, since a
  // missing one yields an empty list, so allUpdatesUrl comes from loaded data.
  if (updates.length === 0) return null;
  // A sole update gets both the first and the last marker class, because index 0 is then also
  // length - 1.
  return (
    <RichMenuGroup label="What's new">
      {updates.map((update, index) => (
        <RichMenuItem key={update.id} href={update.url} onClick={() => reportUpdate(update, index)}>
          <span
            className={classNames(
              styles.update__marker,
              update.isUnread && styles["update__marker--unread"],
              index === 0 && styles["update__marker--first"],
              index === updates.length - 1 && styles["update__marker--last"],
            )}
            {...(update.isUnread && { role: "img", "aria-label": "Unread" })}
          />
          <Text as="span" className={styles.update__title}>
            {update.title}
          </Text>
          <Text as="span" size="xs" className={styles.secondary}>
            {formatUpdateAge(update.publishedAt)}
          </Text>
        </RichMenuItem>
      ))}
      <RichMenuItem
        href={allUpdatesUrl}
        onClick={() => track().helpPickerItemClicked({ help_picker_item: "view_all_updates" })}
      >
        <Text as="span" size="sm" bold className={styles.update__title}>
          View all updates
        </Text>
        <Icon source={OpenInNew} size="small" className={styles.secondary} />
      </RichMenuItem>
    </RichMenuGroup>
  );
}
