import { Illustration } from "@/design-system/illustration/Illustration";
import { Bubble, Chip, IconTile, Lines, Panel, Person, Words } from "@/design-system/illustration/shapes";
import { ChatDots } from "@/icons/lib/ChatDots";
import { RuxoLogoRed } from "@/icons/lib/RuxoLogoRed";
import { ShopifyColored } from "@/icons/lib/ShopifyColored";
import styles from "./migration-animations.module.css";

/** The new application is installed in the store's admin. */
export const InstallAppAnimation = () => (
  <Illustration
    tone="green"
    width={474}
    height={349}
    label="Shopify app installation preview"
    className={styles.animation}
  >
    <Panel x={60} y={62} width={354} height={225}>
      <ShopifyColored aria-hidden x={20} y={16} width={26} height={26} />
      <Words x={56} y={22} size={14}>
        Apps
      </Words>
      <RuxoLogoRed aria-hidden x={20} y={70} width={44} height={44} />
      <Words x={80} y={74} size={14}>
        Ruxo
      </Words>
      <Words x={80} y={95} muted>
        Chats, tickets and AI Agent
      </Words>
      <g className={styles.before}>
        <Chip x={256} y={82} width={72} tone="gray">
          Install
        </Chip>
      </g>
      <g className={styles.after}>
        <Chip x={256} y={82} width={72} tone="green">
          Installed
        </Chip>
      </g>
      <Lines x={20} y={146} widths={[280, 220, 250]} />
    </Panel>
  </Illustration>
);

/** The widget is turned on in the theme editor, and appears in the store. */
export const AddWidgetAnimation = () => (
  <Illustration
    tone="green"
    width={560}
    height={362}
    label="Adding the widget in the Shopify Theme Editor"
    className={styles.animation}
  >
    <Panel x={36} y={46} width={180} height={270}>
      <Words x={18} y={20} size={14}>
        App embeds
      </Words>
      <Lines x={18} y={62} widths={[80, 56]} heading />
      <Words x={18} y={108} size={12}>
        Chat widget
      </Words>
      <rect x={128} y={104} width={32} height={20} rx={10} className={styles["track--off"]} />
      <rect x={128} y={104} width={32} height={20} rx={10} className={styles.track} />
      <circle cx={150} cy={114} r={8} className={styles.knob} />
      <Lines x={18} y={150} widths={[92, 64]} heading />
      <Lines x={18} y={196} widths={[72, 88]} heading />
    </Panel>
    <Panel x={240} y={46} width={284} height={270}>
      <Lines x={20} y={24} widths={[120, 180]} heading />
      <IconTile x={20} y={64} size={72} icon={ShopifyColored} tone="gray" />
      <Lines x={20} y={156} widths={[100, 72]} />
      <g className={styles.widget}>
        <Panel x={120} y={74} width={144} height={136}>
          <Person x={12} y={12} tone="purple" />
          <Words x={42} y={18}>
            Hi there!
          </Words>
          <Bubble x={12} y={46} widths={[72, 50]} />
          <Bubble x={56} y={90} widths={[58]} own tone="blue" />
        </Panel>
        <IconTile x={228} y={220} size={36} icon={ChatDots} tone="blue" />
      </g>
    </Panel>
  </Illustration>
);
