/*
 * Shows on a campaign the dates that still matter to it. `getCampaignStatus` picks the case: a
 * scheduled campaign shows its start and, if set, its end, an ongoing one only its end, and an
 * inactive one nothing. `describeSchedule` returns the words without any markup, and the tag
 * renders null when it returns undefined.
 */
import { Icon } from "@/design-system/icon/Icon";
import { Tag } from "@/design-system/tag/Tag";
import { DateFormat, formatDate } from "@/foundation/format/date.format";
import { Calendar } from "@/icons/lib/Calendar";
import { type Campaign, CampaignStatus } from "../../model/campaign.types";
import { getCampaignStatus } from "../../model/campaign-status";
import styles from "./tags.module.css";

export function describeSchedule(campaign: Pick<Campaign, "isActive" | "activeFrom" | "activeUntil">) {
  const status = getCampaignStatus(campaign);
  if (status === CampaignStatus.Inactive) return undefined;
  const { activeFrom, activeUntil } = campaign;
  const isScheduled = status === CampaignStatus.Scheduled;
  // Dates are empty strings when unset, so the filter drops them. Only an ongoing campaign without
  // an end is left with none.
  const dates = (isScheduled ? [activeFrom, activeUntil] : [activeUntil]).filter(Boolean);
  if (dates.length === 0) return undefined;
  return {
    label: isScheduled ? (activeUntil ? "Runs" : "Starts") : "Ends",
    text: dates.map((date) => formatDate(date, DateFormat.DateOnlyMedium)).join(" to "),
  };
}

export function CampaignDateTag({ campaign, showLabel = false }: { campaign: Campaign; showLabel?: boolean }) {
  const schedule = describeSchedule(campaign);
  if (!schedule) return null;
  return (
    <div className={styles.line}>
      {showLabel && <span className={styles.label}>{schedule.label}</span>}
      <Tag kind="info" leftNode={<Icon source={Calendar} size="small" />}>
        {schedule.text}
      </Tag>
    </div>
  );
}
