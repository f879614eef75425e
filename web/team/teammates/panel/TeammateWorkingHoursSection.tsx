/*
 * Shows a person's weekly working hours in the details panel, or an invitation to set them up. The
 * schedule comes from the chat agent, and the editor rights decide whether buttons appear. Each
 * day gets a row that keeps its own expanded state, and both buttons lead to the chat settings tab
 * of the edit page.
 */
import { sortBy } from "es-toolkit";
import { useState } from "react";
import { useNavigate, useSearchParams } from "react-router";
import { Button } from "@/design-system/button/Button";
import { DetailsCard } from "@/design-system/details-card/DetailsCard";
import { AnimatedHeight } from "@/design-system/motion/AnimatedHeight";
import { Text } from "@/design-system/text/Text";
import { formatTime, parseTime } from "@/design-system/time-picker/time-value";
import { Time } from "@/icons/lib/Time";
import { ProfileCardRow } from "@/people/profile-card/ProfileCardKit";
import { useTeamManagementPaths } from "@/routing/team/use-team-management-paths";
import type { Account } from "@/services/accounts/accounts.types";
import { Product } from "@/services/accounts/products/products";
import { useCurrentAgentAccountId } from "@/services/accounts/use-current-agent";
import { track } from "@/services/analytics/analytics.instance";
import { canEditSettings, useEditorRights } from "../../roles/editor-rights";
import { useChatAgent } from "../../roles/use-teammate-records";
import { HIGHLIGHT_WORKING_HOURS, TeammateDetailsTab } from "../../teammate/teammate-tabs";
import {
  DAY_LABELS,
  DAY_ORDER,
  getEnabledSlots,
  getWeeklyTotalLabel,
  hasWorkingHours,
  type WorkSchedulerEntry,
} from "../../working-hours/working-hours";
import styles from "./Panel.module.css";

/**
 * Time ranges shown for a day before it is expanded.
 */
const INITIAL_RANGES = 2;

/**
 * Text that can't be parsed is shown as it stands instead of breaking the row.
 */
function formatSlotTime(text: string): string {
  const time = parseTime(text);
  return time ? formatTime(time) : text;
}

export function TeammateWorkingHoursSection({ account }: { account: Account }) {
  const id = account.account_id;
  const paths = useTeamManagementPaths();
  const [params] = useSearchParams();
  const navigate = useNavigate();
  const isMe = useCurrentAgentAccountId() === id;
  const agent = useChatAgent(account);
  // Editing depends on the viewer's rights over this account in Quintaro, not on whether it is
  // their own.
  const canManage = canEditSettings(useEditorRights(id), Product.Quintaro);
  // A missing agent or schedule becomes an empty list, so the helpers below get an array in either
  // case.
  const schedule = agent?.work_scheduler?.schedule ?? [];
  const isFollowingSchedule = hasWorkingHours(schedule);
  // Nothing shows without a chat agent, or when there are no hours and the viewer couldn't add
  // them. That leaves three views: hours alone for readers, hours with "Manage" for editors, and
  // the "Add working hours" prompt for editors when none are set.
  if (!agent || (!canManage && !isFollowingSchedule)) return null;

  // Takes the parameters as an argument so that "Manage" can pass the current ones unchanged,
  // while addWorkingHours passes an extended copy. Either way the list's filters stay in the URL.
  const openSettings = (search: URLSearchParams) =>
    navigate({ pathname: paths.teammateEdit(id, TeammateDetailsTab.ChatSettings), search: search.toString() });

  function addWorkingHours(): void {
    // Copied because set() changes the object in place, and params belongs to the router's hook.
    const search = new URLSearchParams(params);
    // Marks the visit for the edit page; "Manage" goes there without this flag.
    search.set(HIGHLIGHT_WORKING_HOURS, "1");
    // Tells apart people who set their own hours from those who do it for someone else.
    track().teammatesWorkingHoursCtaClicked({ is_own_profile: isMe });
    void openSettings(search);
  }

  return (
    <DetailsCard label="Working hours" toggleAriaLabel="Working hours" withDivider defaultOpen>
      {isFollowingSchedule ? (
        <div className={styles.content}>
          <ProfileCardRow icon={Time}>
            Weekly <b>{getWeeklyTotalLabel(schedule)}</b>
          </ProfileCardRow>
          <ul className={styles.list}>
            {DAY_ORDER.map((day) => (
              <WorkingHoursDayRow
                key={day}
                label={DAY_LABELS[day]}
                ranges={sortBy(getEnabledSlots(schedule, day), ["start"])}
              />
            ))}
          </ul>
          {canManage && (
            <Button kind="text" size="sm" onClick={() => openSettings(params)}>
              Manage
            </Button>
          )}
        </div>
      ) : (
        <div className={styles.content}>
          <Text size="sm" className={styles.secondary}>
            Set working hours to better manage staffing.
          </Text>
          <Button size="sm" onClick={addWorkingHours}>
            Add working hours
          </Button>
        </div>
      )}
    </DetailsCard>
  );
}

/**
 * The ranges arrive sorted by start, so the collapsed row keeps the first two in that order: three
 * ranges show two and "Show more", while two show without a button. They are keyed by start, which
 * relies on no two ranges of a day starting at the same time. An empty day still gets its row,
 * reading "No schedule".
 */
function WorkingHoursDayRow({ label, ranges }: { label: string; ranges: WorkSchedulerEntry[] }) {
  const [isExpanded, setIsExpanded] = useState(false);
  return (
    <Text as="li" size="sm" className={styles.day}>
      {label}
      <div className={styles.ranges}>
        {ranges.length === 0 && <span className={styles.secondary}>No schedule</span>}
        <AnimatedHeight>
          {(isExpanded ? ranges : ranges.slice(0, INITIAL_RANGES)).map(({ start, end }) => (
            <div key={start}>{`${formatSlotTime(start)} – ${formatSlotTime(end)}`}</div>
          ))}
        </AnimatedHeight>
        {ranges.length > INITIAL_RANGES && (
          <Button kind="text" size="sm" onClick={() => setIsExpanded(!isExpanded)}>
            {isExpanded ? "Show less" : "Show more"}
          </Button>
        )}
      </div>
    </Text>
  );
}
