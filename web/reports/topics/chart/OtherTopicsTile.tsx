/*
 * Draws one tile for the leftover topics, with a popover that lists each of them as a button. The
 * popover opens on hover or on a press, and the state records which, because that decides where
 * the focus goes. Choosing a topic passes its id to the shared selection, as a click on an
 * ordinary tile does.
 */
import { useRef, useState } from "react";
import { Button } from "@/design-system/button/Button";
import { classNames } from "@/design-system/class-names";
import { Popover } from "@/design-system/popover/Popover";
import { Text } from "@/design-system/text/Text";
import { countOf } from "@/foundation/format/numbers";
import { ReportTooltip, ReportTooltipRow } from "../../charts/tooltips/ReportTooltip";
import { useChatTopics } from "../ChatTopicsProvider";
import { type ChatTopic, countChats, formatMeasure } from "../chat-topics";
import styles from "./TopTopicsChart.module.css";

/** Stands for the topics that are too small for a tile of their own. */
export function OtherTopicsTile({ topics }: { topics: ChatTopic[] }) {
  const { setSelectedChatTopic } = useChatTopics();
  // Null means closed. After "hover" the focus stays where it was, so passing over the tile does
  // not interrupt someone typing elsewhere; after "press" it may move into the list.
  const [openedBy, setOpenedBy] = useState<"hover" | "press" | null>(null);
  const wrapper = useRef<HTMLDivElement>(null);
  // The popover is rendered in a portal, outside the wrapper's DOM, so the first button found in
  // the wrapper is the tile itself. The focus must move before the selection changes.
  function select(id: string) {
    // The details panel returns the focus to where it came from, and the list will be gone by then.
    wrapper.current?.querySelector("button")?.focus();
    setSelectedChatTopic(id);
  }
  // The space between the two texts keeps the words apart in the button's accessible name, as in
  // "Other 2 topics".
  const tile = (
    <button type="button" className={classNames(styles.tile, styles["tile--other"])}>
      <Text size="sm" semiBold>
        Other
      </Text>{" "}
      <Text size="sm" className={styles.tile__value}>
        {countOf(topics.length, "topic")}
      </Text>
    </button>
  );
  // A touch pointer leaves as soon as the finger lifts, so just a mouse closes the list by
  // leaving. React treats the portal's content as inside the wrapper, so moving into the list is
  // no leave. The tile grows by the sum of its topics: chats of 3 and 2 give it 5, half the growth
  // of a neighbour with 10.
  return (
    <div
      ref={wrapper}
      onPointerEnter={() => setOpenedBy("hover")}
      onPointerLeave={({ pointerType }) => pointerType === "mouse" && setOpenedBy(null)}
      className={styles.other}
      style={{ flexGrow: countChats(topics) }}
    >
      <Popover
        portal
        isVisible={openedBy !== null}
        onOpen={() => setOpenedBy("press")}
        onClose={() => setOpenedBy(null)}
        disableInitialFocus={openedBy === "hover"}
        useClickHookProps={{ toggle: false }}
        // Without a gap, the pointer can move from the tile into the list.
        offsetSize={0}
        placement="top"
        ariaLabel="Other topics"
        maxHeight={320}
        triggerClassName={styles.other__trigger}
        triggerRenderer={tile}
      >
        <ReportTooltip header="Other topics" minWidth="220px">
          {topics.map((topic) => (
            <ReportTooltipRow key={topic.id} value={formatMeasure(topic, "chats")}>
              <Button kind="text" size="xs" onClick={() => select(topic.id)}>
                {topic.name}
              </Button>
            </ReportTooltipRow>
          ))}
        </ReportTooltip>
      </Popover>
    </div>
  );
}
