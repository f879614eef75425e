/*
 * Renders the teams of one campaign as a row that scrolls sideways. The list component takes its
 * cards as children and keeps its section element in state, so that the scroll hook and the paging
 * buttons work on the same node. A card turns its team id into a name, hands the ids of its
 * greetings to the performance figures, and offers the deactivate menu when the caller lets the
 * user manage it. For an AI campaign it also looks up whether the team has an enabled agent.
 */
import { type ReactNode, useState } from "react";
import { ActionMenu } from "@/design-system/action-menu/ActionMenu";
import { Avatar } from "@/design-system/avatar/Avatar";
import { Button } from "@/design-system/button/Button";
import { classNames } from "@/design-system/class-names";
import { useHorizontalScroll } from "@/design-system/measurement/use-horizontal-scroll";
import { Text } from "@/design-system/text/Text";
import { ArrowBack } from "@/icons/lib/ArrowBack";
import { ArrowForward } from "@/icons/lib/ArrowForward";
import { MoreHoriz } from "@/icons/lib/MoreHoriz";
import { useHasEnabledAiAgent } from "@/services/ai-agents/agents/use-has-enabled-ai-agent";
import type { Greeting } from "@/services/configuration/greetings/greetings.types";
import { getCampaignGroupName } from "../access/campaign-group-options";
import { RequiresActiveAgentPill } from "../ai-agent/RequiresActiveAgentPill";
import { isAiGreeting } from "../recommended/opportunity-campaign-map";
import styles from "./SmartCampaignInstances.module.css";
import { SmartCampaignPerformance } from "./SmartCampaignPerformance";
import { SmartCampaignStrings as strings } from "./smart-strings";
import type { SmartCampaignConversion } from "./use-smart-campaign-conversion";

interface MenuProps {
  title: string;
  groupName: string;
  isDeactivateDisabled: boolean;
  onDeactivate: () => void;
}

function SmartCampaignInstanceMenu({ title, groupName, isDeactivateDisabled, onDeactivate }: MenuProps) {
  return (
    <ActionMenu
      portal
      placement="bottom-end"
      options={[
        { key: "deactivate", element: strings.deactivate, disabled: isDeactivateDisabled, onClick: onDeactivate },
      ]}
      triggerRenderer={
        <Button kind="plain" size="sm" icon={MoreHoriz} aria-label={strings.menuLabel(title, groupName)} />
      }
    />
  );
}

/**
 * The title, the disabled flag and the callback go through to the menu untouched. groupName is
 * left out because the card derives it from groupId.
 */
interface InstanceProps extends Omit<MenuProps, "groupName"> {
  groupId: string;
  campaigns: Greeting[];
  conversion: SmartCampaignConversion;
  canManage: boolean;
  isEntering: boolean;
}

/** The card of one team in which a campaign runs. */
export function SmartCampaignInstance({
  groupId,
  campaigns,
  conversion,
  canManage,
  isEntering,
  ...menu
}: InstanceProps) {
  const groupName = getCampaignGroupName(groupId);
  // The first greeting decides for the whole card, so its greetings are taken to be of one kind.
  // An empty list counts as not AI.
  const isAiCampaign = campaigns[0] !== undefined && isAiGreeting(campaigns[0]);
  // A hook can't be called conditionally, so the condition goes in as `enabled`. The pill waits
  // for a definite answer: during loading or after an error the card doesn't claim that an agent
  // is missing.
  const { hasEnabledAiAgent, isLoading, isError } = useHasEnabledAiAgent({ enabled: isAiCampaign, groupId });
  return (
    <div className={classNames(styles.instance, isEntering && styles["instance--entering"])}>
      <div className={styles.header}>
        <Avatar type="text" text={groupName} shape="rounded-square" size="sm" aria-hidden />
        <div className={styles.name}>
          <Text as="div" size="xs" className={styles.label}>
            {strings.group}
          </Text>
          <Text as="h3" semiBold>
            {groupName}
          </Text>
        </div>
        {canManage && <SmartCampaignInstanceMenu {...menu} groupName={groupName} />}
      </div>
      {isAiCampaign && !isLoading && !isError && !hasEnabledAiAgent && (
        <div>
          <RequiresActiveAgentPill size="sm" />
        </div>
      )}
      <SmartCampaignPerformance
        variant="instance"
        campaignIds={campaigns.map(({ id }) => id)}
        conversion={conversion}
      />
    </div>
  );
}

export function SmartCampaignInstances({ title, children }: { title: string; children: ReactNode }) {
  // State instead of a ref object: setting it renders again, and that render gives the hook the
  // mounted element.
  const [list, setList] = useState<HTMLElement | null>(null);
  const { canScrollLeft, canScrollRight, scroll } = useHorizontalScroll(list);

  // focus() works on the section only because it has a tabIndex while it can scroll. The focus has
  // to move before the scroll, as the pressed button may be gone afterwards.
  function scrollPage(direction: "left" | "right"): void {
    if (!list) return;
    // The distance left on the side of the button. With a scrollWidth of 1000, a clientWidth of
    // 400 and a scrollLeft of 300, 300 pixels remain on the right; that is below 440, so the list
    // takes the focus.
    const rest = direction === "left" ? list.scrollLeft : list.scrollWidth - list.clientWidth - list.scrollLeft;
    // The button disappears near the end, and the focus would go with it.
    if (rest < list.clientWidth * 1.1) list.focus({ preventScroll: true });
    scroll(direction);
  }

  return (
    <div className={styles.instances}>
      <section
        ref={setList}
        aria-label={strings.instancesLabel(title)}
        tabIndex={canScrollLeft || canScrollRight ? 0 : undefined}
        className={classNames(
          styles.list,
          canScrollLeft && styles["list--fade-start"],
          canScrollRight && styles["list--fade-end"],
        )}
      >
        {children}
      </section>
      {canScrollLeft && (
        <Button
          kind="float"
          size="sm"
          icon={ArrowBack}
          aria-label={strings.scrollBack}
          className={styles.back}
          onClick={() => scrollPage("left")}
        />
      )}
      {canScrollRight && (
        <Button
          kind="float"
          size="sm"
          icon={ArrowForward}
          aria-label={strings.scrollForward}
          className={styles.forward}
          onClick={() => scrollPage("right")}
        />
      )}
    </div>
  );
}
