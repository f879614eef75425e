/*
 * Turns a campaign's targeting settings and rules into tags and shows as many as fit in a few
 * rows. `campaignConditionTags` builds the full list and can be used by itself with another size
 * or class. `CampaignConditions` passes that list to `useRowLimitedItems`, which splits it into
 * the tags on display and the rest, and the rest go into a tooltip.
 */
import { type ReactElement, useMemo } from "react";
import { Icon } from "@/design-system/icon/Icon";
import { Tag, type TagSize } from "@/design-system/tag/Tag";
import { Tooltip } from "@/design-system/tooltip/Tooltip";
import { Time } from "@/icons/lib/Time";
import { describeRule, summarizeRule } from "../../editor/conditions/rules/describe-rule";
import { RULE_ICONS } from "../../editor/conditions/rules/rule-options";
import {
  DEVICE_OPTIONS,
  FREQUENCY_OPTIONS,
  OFFLINE_OPTIONS,
  VISITOR_TYPE_OPTIONS,
} from "../../editor/conditions/settings-options";
import type { Campaign } from "../../model/campaign.types";
import { ShopifyTag } from "../../templates/ShopifyTag";
import { ALL_GROUPS, getGroupKey, useCampaignsFilterOptions } from "../filters/filter-options";
import { CampaignGroupTag } from "./CampaignGroupTag";
import styles from "./tags.module.css";
import { useRowLimitedItems } from "./use-row-limited-items";

/**
 * Counts rows, not tags, so the number of tags on display varies with their width.
 */
const MAX_ROWS = 3;

interface TagOptions {
  itemClassName?: string;
  tagSize?: TagSize;
}

export function campaignConditionTags(campaign: Campaign, { itemClassName, tagSize = "sm" }: TagOptions = {}) {
  // A campaign without device targeting is treated as targeting all devices.
  const { visitorType, deviceTargeting = "all", type, triggerWhenOffline, timeOnPage, rules } = campaign;
  // The order here is the order of the tags, so the rules at the end are the first to be hidden.
  // Each filter keeps the options whose value equals the campaign's, so a value without an option
  // adds no tag and causes no error. The offline options are keyed by number, hence the 1 or 0
  // made from the flag. A `timeOnPage` of 30 reads "Time on page: 30s", and 0 adds nothing.
  const conditions = [
    ...VISITOR_TYPE_OPTIONS.filter(({ value }) => value === visitorType),
    ...DEVICE_OPTIONS.filter(({ value }) => value === deviceTargeting),
    ...FREQUENCY_OPTIONS.filter(({ value }) => value === type),
    ...OFFLINE_OPTIONS.filter(({ value }) => value === (triggerWhenOffline ? 1 : 0)),
    ...(timeOnPage > 0 ? [{ label: `Time on page: ${timeOnPage}s`, icon: Time }] : []),
    ...rules.map((rule) => ({ label: summarizeRule(describeRule(rule)), icon: RULE_ICONS[rule.type] })),
  ];
  const tags: ReactElement[] = conditions.map(({ label, icon }, index) => (
    <Tag
      // biome-ignore lint/suspicious/noArrayIndexKey: two rules may read the same.
      key={index}
      size={tagSize}
      className={itemClassName}
      title={label}
      leftNode={<Icon source={icon} size={tagSize === "sm" ? "xsmall" : "small"} />}
    >
      {label}
    </Tag>
  ));
  // The Shopify tag leads, so it is the last to be pushed out of view. Its text key can't clash
  // with the index keys of the others.
  return campaign.isShopifyOnly
    ? [<ShopifyTag key="shopify" size={tagSize} className={itemClassName} />, ...tags]
    : tags;
}

export function CampaignConditions({ campaign }: { campaign: Campaign }) {
  // The filter is read only to decide on the team tag: once the list is narrowed to one team, the
  // tag would say the same on each campaign.
  const { filterOptions } = useCampaignsFilterOptions();
  // The memo hands `useRowLimitedItems` the same array until the campaign changes, instead of new
  // elements on each render.
  const tags = useMemo(() => campaignConditionTags(campaign), [campaign]);
  // `containerRef` must stay on the element that wraps the displayed tags. With two hidden items,
  // the extra tag reads "+2"; it takes keyboard focus so that the tooltip isn't limited to the
  // mouse.
  const { containerRef, displayedItems, hiddenItems } = useRowLimitedItems(tags, MAX_ROWS);
  return (
    <>
      {getGroupKey(filterOptions) === ALL_GROUPS.key && <CampaignGroupTag groupId={campaign.groupId} />}
      <div className={styles.label}>Conditions</div>
      <div ref={containerRef} className={styles.tags}>
        {displayedItems}
        {hiddenItems.length > 0 && (
          <Tooltip
            placement="right"
            portal
            triggerClassName={styles.tags__more}
            triggerRenderer={
              <Tag size="sm" tabIndex={0}>
                +{hiddenItems.length}
              </Tag>
            }
          >
            <div className={styles.tags}>{hiddenItems}</div>
          </Tooltip>
        )}
      </div>
    </>
  );
}
