import type { ReactNode } from "react";
import { Avatar } from "@/design-system/avatar/Avatar";
import { classNames } from "@/design-system/class-names";
import focusRing from "@/design-system/focus/focus-ring.module.css";
import { Icon } from "@/design-system/icon/Icon";
import { Text } from "@/design-system/text/Text";
import { countOf } from "@/foundation/format/numbers";
import { Check } from "@/icons/lib/Check";
import { useGetAvatarStatus } from "@/services/agent-chat/routing-status/use-get-avatar-status";
import { AgentLoginStatus } from "@/services/configuration/configuration.types";
import styles from "./Transfer.module.css";
import type { TransferAgentEntry, TransferTeamEntry } from "./transfer-targets";

interface Selectable {
  selected: boolean;
  onSelect: () => void;
}

interface TransferRowProps extends Selectable {
  avatar: ReactNode;
  name: string;
  detail: string;
  disabled?: boolean;
}

const describeCount = (count: number, noun: string) => (count === 0 ? `no ${noun}s` : countOf(count, noun));

const reveal = (row: HTMLElement | null) => row?.scrollIntoView({ block: "nearest" });

function TransferRow({ avatar, name, detail, disabled, selected, onSelect }: TransferRowProps) {
  return (
    <li>
      <button
        ref={selected ? reveal : undefined}
        type="button"
        className={classNames(styles.row, focusRing.inside)}
        aria-pressed={selected}
        disabled={disabled}
        onClick={onSelect}
      >
        {avatar}
        <span className={styles.texts}>
          <Text semiBold>{name}</Text>
          <Text size="sm" className={styles.detail}>
            {detail}
          </Text>
        </span>
        {selected && <Icon source={Check} />}
      </button>
    </li>
  );
}

export const isSelectableAgent = ({ loginStatus }: TransferAgentEntry) =>
  loginStatus !== AgentLoginStatus.WorkScheduler;

export function TransferAgentRow({ agent, ...selection }: Selectable & { agent: TransferAgentEntry }) {
  const { id, name, avatar, totalActiveChats, type } = agent;
  const chats = describeCount(totalActiveChats, "active chat");
  const status = useGetAvatarStatus(id);
  return (
    <TransferRow
      {...selection}
      avatar={<Avatar type={avatar ? "image" : "text"} src={avatar} text={name} alt="" size="sm" status={status} />}
      name={name}
      detail={type === "agent" ? `${chats} · ${id}` : chats}
      disabled={!isSelectableAgent(agent)}
    />
  );
}

export function TransferTeamRow({ team, ...selection }: Selectable & { team: TransferTeamEntry }) {
  const status = team.isAvailable ? "available" : "unavailable";
  return (
    <TransferRow
      {...selection}
      avatar={<Avatar type="text" text={team.name} alt="" size="sm" shape="rounded-square" status={status} />}
      name={team.name}
      detail={`${describeCount(team.acceptingCount, "agent")} accepting chats`}
    />
  );
}
