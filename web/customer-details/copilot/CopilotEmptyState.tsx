/*
 * Draws what an empty Copilot thread shows: a small picture of a question and an answer with its
 * sources, a heading and a list of benefits. It takes no props and reads no state, so the caller
 * alone decides when it appears.
 */
import { Heading } from "@/design-system/heading/Heading";
import { Icon } from "@/design-system/icon/Icon";
import { Illustration } from "@/design-system/illustration/Illustration";
import { Bubble, Chip, IconTile, Lines, Panel } from "@/design-system/illustration/shapes";
import { Text } from "@/design-system/text/Text";
import { Automation } from "@/icons/lib/Automation";
import { Search } from "@/icons/lib/Search";
import { Sparkles } from "@/icons/lib/Sparkles";
import { Support } from "@/icons/lib/Support";
import styles from "./Copilot.module.css";

/**
 * The text is also the React key of its list item, so no two benefits may share one.
 */
const BENEFITS = [
  { icon: Search, text: "Find answers instantly" },
  { icon: Automation, text: "Handle routine work" },
  { icon: Support, text: "Focus on helping customers" },
];

/**
 * The panel is centred in the picture: 40 + 200 + 40 makes the width of 280, and 18 + 114 + 18 the
 * height of 150. Changing one size means changing the offsets with it.
 */
export function CopilotEmptyState() {
  return (
    <div className={styles.empty}>
      <Illustration tone="purple" width={280} height={150} className={styles.intro}>
        <Panel x={40} y={18} width={200} height={114}>
          <Bubble x={86} y={12} widths={[80]} own />
          <IconTile x={14} y={46} size={22} icon={Sparkles} />
          <g className={styles.intro__answer}>
            <Lines x={44} y={48} widths={[134, 120, 76]} />
            <Chip x={44} y={84} width={54}>
              2 sources
            </Chip>
          </g>
        </Panel>
      </Illustration>
      <Heading as="h2" size="sm">
        How can I assist you?
      </Heading>
      <ul className={styles.benefits}>
        {BENEFITS.map(({ icon, text }) => (
          <li key={text}>
            <Icon source={icon} size="small" />
            <Text size="sm">{text}</Text>
          </li>
        ))}
      </ul>
    </div>
  );
}
