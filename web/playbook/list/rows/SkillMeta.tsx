/*
 * Renders the line of facts under a skill: how often it ran, when it last changed and who owns it.
 * The owner's account is looked up by id in a query of its own, so the other facts don't wait for
 * it. A removed owner gets a fixed text instead, without a lookup.
 */
import { Avatar } from "@/design-system/avatar/Avatar";
import { Icon } from "@/design-system/icon/Icon";
import { Text } from "@/design-system/text/Text";
import { DesignToken } from "@/design-system/tokens/design-tokens";
import { Tooltip } from "@/design-system/tooltip/Tooltip";
import { formatDate } from "@/foundation/format/date.format";
import { countOf } from "@/foundation/format/numbers";
import { Person } from "@/icons/lib/Person";
import { PlayArrow } from "@/icons/lib/PlayArrow";
import { Time } from "@/icons/lib/Time";
import { accountQuery } from "@/services/accounts/accounts.get";
import type { PlaybookSkill } from "../../playbook-skill";
import styles from "./SkillRow.module.css";

const TIME_FORMAT = { day: "numeric", month: "short", hour: "numeric", minute: "numeric" } as const;

function Owner({ accountId }: { accountId: string }) {
  const account = accountQuery.useQuery(accountId).data;
  // Without an account, whether still loading or failed, the owner is simply left out of the line.
  if (!account) return null;
  const { name, email, properties } = account;
  // With no picture the avatar falls back to the text type, made from the name.
  const image = properties.avatar_url;
  return (
    <Tooltip
      portal
      kind="invert"
      triggerAs="span"
      triggerClassName={styles.fact}
      triggerRenderer={
        <>
          <Avatar type={image ? "image" : "text"} src={image} text={name} size="3xs" />
          {name}
        </>
      }
    >
      {email}
    </Tooltip>
  );
}

/**
 * Its tooltip holds the only explanation of why the skill is off, so the trigger can also take
 * keyboard focus.
 */
function RemovedOwner() {
  return (
    <Tooltip
      portal
      kind="invert"
      focusableTrigger
      triggerAs="span"
      triggerClassName={styles.fact}
      triggerRenderer={
        <>
          <Icon source={Person} size="xsmall" color={DesignToken.ContentBasicDisabled} />
          User removed
        </>
      }
    >
      This user was removed from the workspace. Their skills were deactivated.
    </Tooltip>
  );
}

/** The runs, the last change and the owner of a skill. */
export function SkillMeta({ skill, id }: { skill: PlaybookSkill; id: string }) {
  // A skill without a change date shows its creation date instead. The id is set on the text
  // element, so that other elements can refer to it.
  const { runs, updatedAt, createdAt, createdBy, isOwnerRemoved } = skill;
  return (
    <Text id={id} size="sm" className={styles.meta}>
      <span className={styles.fact}>
        <Icon source={PlayArrow} size="xsmall" />
        {countOf(runs, "run")}
      </span>
      <span className={styles.fact}>
        <Icon source={Time} size="xsmall" />
        {formatDate(updatedAt || createdAt, TIME_FORMAT)}
      </span>
      {isOwnerRemoved ? <RemovedOwner /> : <Owner accountId={createdBy} />}
    </Text>
  );
}
