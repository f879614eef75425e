/*
 * Invites the user to set up campaigns when there are none to show, with an illustration and a
 * single button that leads to the templates. What the button does is left to the caller.
 */
import { Button } from "@/design-system/button/Button";
import { EmptyState } from "@/design-system/empty-state/EmptyState";
import { Illustration } from "@/design-system/illustration/Illustration";
import { Bars, Chip, IconTile, Lines, Panel, Words } from "@/design-system/illustration/shapes";
import { HandWave } from "@/icons/lib/HandWave";
import { Package } from "@/icons/lib/Package";

/** A shop's page with a greeting over it. */
function CampaignIllustration() {
  // Later panels lie over earlier ones, so their order matters. The page spans 36 to 268 across
  // and 24 to 174 down; the greeting starts at 176 and 104 and so covers its lower right corner by
  // 92 by 70. The chart overlaps its bottom edge by 38.
  return (
    <Illustration tone="purple">
      <Panel x={36} y={24} width={232} height={150}>
        <IconTile x={16} y={16} size={64} icon={Package} tone="gray" />
        <Lines x={94} y={22} widths={[84, 112, 96, 60]} heading />
      </Panel>
      <Panel x={176} y={104} width={156} height={78}>
        <IconTile x={12} y={12} icon={HandWave} />
        <Words x={48} y={14}>
          Need a hand?
        </Words>
        <Lines x={48} y={31} widths={[88]} />
        <Chip x={12} y={51} width={66}>
          Yes, please
        </Chip>
        <Chip x={84} y={51} width={58} tone="gray">
          Not now
        </Chip>
      </Panel>
      <Panel x={56} y={136} width={96} height={64}>
        <Words x={12} y={9} size={8} muted>
          Chats started
        </Words>
        <Bars x={12} y={24} width={72} height={30} values={[0.3, 0.4, 0.55, 0.7, 1]} tone="green" />
      </Panel>
    </Illustration>
  );
}

export function CampaignsEmptyState({
  onTemplateClick,
  disabled,
}: {
  onTemplateClick: () => void;
  /**
   * Disables only the button; the text and the illustration stay as they are.
   */
  disabled?: boolean;
}) {
  return (
    <EmptyState
      variant="setup"
      title="Start more conversations with minimal effort"
      description="Set up campaigns that automatically offer help, boost sales, build loyalty, or win back customers."
      illustration={<CampaignIllustration />}
      actions={
        <Button kind="primary" disabled={disabled} onClick={onTemplateClick}>
          Explore templates
        </Button>
      }
    />
  );
}
