/*
 * Offers a dismissible hint about personalizing campaigns with an AI agent, with an info button
 * that opens an illustrated explanation. It appears only while the parent reports active campaigns
 * and the notification store has no dismissal. The close button writes that dismissal to the same
 * store the banner reads, which takes the content away without any callback to the parent.
 */
import { Button } from "@/design-system/button/Button";
import { Illustration } from "@/design-system/illustration/Illustration";
import { IconTile, Lines, Panel, Words } from "@/design-system/illustration/shapes";
import { AnimatedHeight } from "@/design-system/motion/AnimatedHeight";
import { Popover } from "@/design-system/popover/Popover";
import { Tag } from "@/design-system/tag/Tag";
import { Text } from "@/design-system/text/Text";
import { AiAgent } from "@/icons/lib/AiAgent";
import { Close } from "@/icons/lib/Close";
import { Info } from "@/icons/lib/Info";
import { Package } from "@/icons/lib/Package";
import { Support } from "@/icons/lib/Support";
import { useOpportunityNotificationStore } from "../opportunity-notification-store";
import { OpportunityPanelStrings } from "../opportunity-panel-strings";
import styles from "./tiles.module.css";

const strings = OpportunityPanelStrings.personalizeBanner;

/**
 * End of the period in which the banner carries its "new" tag, in milliseconds so that it compares
 * directly with `Date.now()`. The limit is exclusive and is tested on render, so a page left open
 * keeps the tag until the banner renders again.
 */
const NEW_UNTIL = Date.parse("2027-04-01T00:00:00Z");

/**
 * Draws a product page with a chat panel over its lower right part. The before and after scenes
 * sit in the same panel, with their icons at the same coordinates, so the stylesheet has to show
 * them in turn or they overlap.
 */
function PersonalizationAnimation() {
  return (
    <Illustration tone="purple" width={580} height={320} label={strings.popoverVideoAriaLabel}>
      <Panel x={40} y={36} width={400} height={230}>
        <IconTile x={24} y={24} size={120} icon={Package} tone="blue" />
        <Words x={168} y={30} size={18}>
          Aera 2 headphones
        </Words>
        <Lines x={168} y={66} widths={[190, 170, 180, 110]} />
        <Lines x={24} y={170} widths={[120, 150, 90]} heading />
      </Panel>
      <Panel x={250} y={196} width={296} height={84}>
        <g className={styles["scene--before"]}>
          <IconTile x={16} y={24} size={36} icon={Support} tone="gray" />
          <Words x={64} y={35} size={14}>
            Can we help you with anything?
          </Words>
        </g>
        <g className={styles["scene--after"]}>
          <IconTile x={16} y={24} size={36} icon={AiAgent} />
          <Words x={64} y={25} size={14}>
            Questions about the Aera 2
          </Words>
          <Words x={64} y={45} size={14}>
            headphones? Ask away.
          </Words>
        </g>
      </Panel>
    </Illustration>
  );
}

/** `hasActiveCampaigns`: some are running that no AI agent writes yet. */
export function PersonalizeWithAiAgentBanner({ hasActiveCampaigns }: { hasActiveCampaigns: boolean }) {
  // Flag and action are selected separately, so each selector returns a value straight from the
  // store. One selector that built an object of both would return a new reference on every call.
  const isDismissed = useOpportunityNotificationStore((store) => store.isPersonalizeWithAiAgentBannerDismissed);
  const dismiss = useOpportunityNotificationStore((store) => store.dismissPersonalizeWithAiAgentBanner);
  // The wrapper and the slot stay mounted while the banner is hidden, and only the content comes
  // and goes. If the condition moved outside `AnimatedHeight`, the wrapper would vanish with the
  // banner and couldn't animate the change.
  return (
    <AnimatedHeight>
      <div className={styles["banner-slot"]}>
        {hasActiveCampaigns && !isDismissed && (
          <div className={styles.banner}>
            {Date.now() < NEW_UNTIL && (
              <Tag kind="info" size="sm">
                {strings.newTag}
              </Tag>
            )}
            <Text as="span" size="sm">
              {strings.text}
            </Text>
            <Popover
              portal
              ariaLabel={strings.infoAriaLabel}
              triggerRenderer={<Button kind="plain" size="xs" icon={Info} aria-label={strings.infoAriaLabel} />}
            >
              <div className={styles.explainer}>
                <PersonalizationAnimation />
                <Text as="div">{strings.popoverText}</Text>
              </div>
            </Popover>
            <Button
              kind="plain"
              size="xs"
              icon={Close}
              aria-label={strings.dismissAriaLabel}
              className={styles.banner__close}
              onClick={dismiss}
            />
          </div>
        )}
      </div>
    </AnimatedHeight>
  );
}
