/*
 * Renders a campaign's status as a coloured mark followed by the status value itself, so the
 * values of `CampaignStatus` are also the words that users read.
 */
import { classNames } from "@/design-system/class-names";
import type { CampaignStatus } from "../../model/campaign.types";
import styles from "./tags.module.css";

const MARKS = {
  Ongoing: styles["status__mark--ongoing"],
  Scheduled: styles["status__mark--scheduled"],
  Inactive: undefined,
};

export function CampaignStatusMark({ status }: { status: CampaignStatus }) {
  return (
    <span className={styles.status}>
      <span className={classNames(styles.status__mark, MARKS[status])} />
      {status}
    </span>
  );
}
