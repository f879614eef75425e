/*
 * Renders the table cells that tell how a customer is being served: the chat's activity, the
 * teammate who is chatting, and the customer's teams. The status and teammate cells get their
 * answer from the shared traffic activity helpers, while the teams come from matching the
 * customer's group ids against the configured groups. The teammate and team cells show the
 * EmptyCell dash when they find nobody.
 */
import { Fragment } from "react";
import { Avatar } from "@/design-system/avatar/Avatar";
import { classNames } from "@/design-system/class-names";
import { formatDuration } from "@/foundation/format/format-duration";
import { useListGroups } from "@/services/configuration/groups/use-list-groups";
import styles from "../../row/cells.module.css";
import { EmptyCell, LineText, TextCell } from "../../row/plain-cells";
import { TrafficActivity } from "../../segments/traffic-activity";
import { ACTIVITY_LABELS, getChattingTeammate, getTrafficActivity } from "../live/get-traffic-activity";
import type { CellProps } from "./cell-props";

export function TrafficStatusCell({ customer, chat }: CellProps) {
  const activity = getTrafficActivity(customer, chat);
  // The queue is read only while the activity is Queued, so a customer with another activity gets
  // no position after the label. With position 3, the cell adds " #3" and puts the waiting time in
  // the title.
  const queue = activity === TrafficActivity.Queued ? chat?.last_thread_summary.queue : undefined;
  const dot = (
    <span
      role="img"
      aria-label={customer.online ? "Online" : "Offline"}
      data-activity={activity}
      className={classNames(styles.dot, customer.online && styles["dot--online"])}
    />
  );
  return (
    <TextCell before={dot}>
      {ACTIVITY_LABELS[activity]}
      {queue && (
        <span
          className={styles.secondary}
          title={`Number ${queue.position} in the queue, about ${formatDuration(queue.wait_time)} to wait`}
        >
          {` #${queue.position}`}
        </span>
      )}
    </TextCell>
  );
}

export function TeammateCell({ chat }: CellProps) {
  const agent = getChattingTeammate(chat);
  if (!agent) return <EmptyCell />;
  const avatar = (
    <Avatar size="2xs" type={agent.avatar ? "image" : "text"} src={agent.avatar} text={agent.name} aria-hidden />
  );
  return <TextCell before={avatar}>{agent.name}</TextCell>;
}

export function TeamsCell({ customer }: CellProps) {
  // Without a group list there are no teams, and the cell shows the dash. The filter returns a new
  // array, so sorting it in place doesn't reorder the list that the hook handed out.
  const teams = (useListGroups() ?? [])
    .filter(({ id }) => customer.group_ids?.includes(id))
    .sort((a, b) => a.name.localeCompare(b.name));
  if (teams.length === 0) return <EmptyCell />;
  return (
    <div className={styles.cell}>
      {teams.map(({ id, name }) => (
        <Fragment key={id}>
          <Avatar size="2xs" type="text" shape="rounded-square" text={name} aria-hidden />
          <LineText>{name}</LineText>
        </Fragment>
      ))}
    </div>
  );
}
