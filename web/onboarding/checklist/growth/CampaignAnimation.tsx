import { Illustration } from "@/design-system/illustration/Illustration";
import { Bubble, Chip, IconTile, Lines, Panel, Person, Words } from "@/design-system/illustration/shapes";
import { HandWave } from "@/icons/lib/HandWave";
import { Package } from "@/icons/lib/Package";
import styles from "./CampaignAnimation.module.css";

/** A campaign greets a visitor of a shop, who writes back. It repeats. */
export const CampaignAnimation = ({ label }: { label: string }) => (
  <Illustration tone="purple" width={260} height={170} label={label}>
    <Panel x={18} y={16} width={170} height={120}>
      <IconTile x={14} y={14} size={46} icon={Package} tone="gray" />
      <Lines x={72} y={18} widths={[58, 82, 70, 44]} heading />
    </Panel>
    <g className={styles.greeting}>
      <Panel x={112} y={64} width={130} height={56}>
        <IconTile x={10} y={10} size={20} icon={HandWave} />
        <Words x={38} y={9}>
          Need a hand?
        </Words>
        <Chip x={38} y={28} width={62}>
          Yes, please
        </Chip>
      </Panel>
    </g>
    <g className={styles.reply}>
      <Bubble x={124} y={128} widths={[70]} own />
      <Person x={220} y={129} size={20} tone="green" />
    </g>
  </Illustration>
);
