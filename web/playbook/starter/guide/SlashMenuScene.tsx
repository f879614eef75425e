/*
 * Renders a still markup of a prompt field, a two-level menu and a cursor that together act out
 * the choice of a trigger. The component has no props, state or timers: the typed slash, the chip
 * that replaces it and the open submenu are all in the DOM at once. Any sequence in time therefore
 * has to come from the stylesheet, through the classes set here.
 */
import { Icon } from "@/design-system/icon/Icon";
import { PromptTag } from "@/design-system/prompt-tag/PromptTag";
import { Chats } from "@/icons/lib/Chats";
import { ChevronRight } from "@/icons/lib/ChevronRight";
import { Click } from "@/icons/lib/Click";
import { Tickets } from "@/icons/lib/Tickets";
import { Time } from "@/icons/lib/Time";
import styles from "./slash-menu-scene.module.css";

/**
 * Just the Chats row has a class of its own, because the submenu beside the list shows chat
 * triggers. For the others row is undefined and is turned into an empty string, since the template
 * literal would otherwise write the word "undefined" into the class name.
 */
const CATEGORIES = [
  { label: "Chats", icon: Chats, tile: styles["tile--purple"], row: styles["row--chats"] },
  { label: "Tickets", icon: Tickets, tile: styles["tile--orange"], row: undefined },
  { label: "Time", icon: Time, tile: styles["tile--green"], row: undefined },
];

/** A slash is typed, "Chat ended" is picked from the menu, and a chip takes the place of the slash. */
export function SlashMenuScene() {
  // Hidden from assistive technology: the parts would be read as one confusing run of words, with
  // slash and chip side by side. The step's heading and body say the same in text. The rows are
  // plain elements without handlers, so nothing in the scene can be focused or clicked.
  return (
    <div aria-hidden className={styles["slash-menu-scene"]}>
      <div className={styles.input}>
        <span className={styles.when}>When</span>
        <span className={styles.slash}>/</span>
        <span className={styles.picked}>
          <PromptTag value="Chat ended" color="blue" icon={Chats} />
        </span>
      </div>
      <div className={styles.menu}>
        <div className={styles.main}>
          <div className={styles.tabs}>
            <span className={styles["tab--active"]}>Triggers</span>
            <span>Actions</span>
          </div>
          <div className={styles.group}>
            {CATEGORIES.map(({ label, icon, tile, row }) => (
              <div key={label} className={`${styles.row} ${row ?? ""}`}>
                <span className={`${styles.tile} ${tile}`}>
                  <Icon source={icon} size="xsmall" />
                </span>
                {label}
                <span className={styles.trailing}>
                  <Icon source={ChevronRight} size="xsmall" />
                </span>
              </div>
            ))}
          </div>
        </div>
        <div className={styles.submenu}>
          <div className={styles.row}>Chat started</div>
          <div className={`${styles.row} ${styles["row--picked"]}`}>Chat ended</div>
          <div className={styles.row}>Chat rated</div>
        </div>
      </div>
      <span className={styles.cursor}>
        <Icon source={Click} size="small" />
      </span>
    </div>
  );
}
