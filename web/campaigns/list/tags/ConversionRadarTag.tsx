/*
 * Labels a campaign that came from a shopping opportunity, and explains it in a tooltip. The
 * `note` element is what triggers the tooltip, so it must be focusable for keyboard users. Its
 * `aria-label` holds both the name and the explanation.
 */
import { Tooltip } from "@/design-system/tooltip/Tooltip";
import { AiAgentPill } from "../../ai-agent/AiAgentPill";
import { ConversionRadar } from "./ConversionRadar";
import styles from "./tags.module.css";

const LABEL = "Conversion radar";
const TOOLTIP = "Launched from a shopping opportunity. Its message and conditions are managed for you.";

export function ConversionRadarTag({ isAiCampaignVisible }: { isAiCampaignVisible: boolean }) {
  // The agent pill is nested in this trigger, so its own tooltip is turned off and one explanation
  // shows.
  const note = (
    // biome-ignore lint/a11y/noNoninteractiveTabindex: the focus shows the tooltip.
    <div role="note" tabIndex={0} aria-label={`${LABEL}. ${TOOLTIP}`} className={styles["radar-tag"]}>
      <span className={styles["radar-tag__mark"]}>
        <ConversionRadar />
      </span>
      <span className={styles["radar-tag__full"]}>{LABEL}</span>
      <span className={styles["radar-tag__short"]}>Radar</span>
      {isAiCampaignVisible && (
        <>
          · sent by
          <AiAgentPill isIconVisible={false} isTooltipEnabled={false} />
        </>
      )}
    </div>
  );
  return (
    <Tooltip kind="invert" placement="bottom-start" portal triggerRenderer={note}>
      {TOOLTIP}
    </Tooltip>
  );
}
