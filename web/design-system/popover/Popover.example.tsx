/*
 * Shows a popover opened by a click, one with more content than fits, and one that is held open.
 * They take their trigger as an element and leave opening to the popover, except for the last.
 */
import { Button } from "../button/Button";
import { Flex } from "../flex/Flex";
import { Text } from "../text/Text";
import { Popover } from "./Popover";

/**
 * Forty lines, enough to outgrow a small window. Each text is unique and so can serve as the key.
 */
const lines = Array.from({ length: 40 }, (_, at) => `Line ${at + 1}`);

export function OnClick() {
  return (
    <Popover triggerRenderer={<Button>Filters</Button>} ariaLabel="Filters" portal>
      <Flex direction="column" alignItems="stretch" gap="8px" style={{ padding: 16 }}>
        <Text bold>Show only</Text>
        <Button size="sm">My chats</Button>
        <Button size="sm">Unassigned</Button>
        <Popover triggerRenderer={<Button size="sm">More…</Button>} placement="right" portal>
          <div style={{ padding: 16 }}>A panel of a panel</div>
        </Popover>
      </Flex>
    </Popover>
  );
}

export function AsHighAsThereIsRoom() {
  return (
    <Popover triggerRenderer={<Button>Long list</Button>} portal>
      <div style={{ padding: 16 }}>
        {lines.map((line) => (
          <Text key={line} as="div">
            {line}
          </Text>
        ))}
      </div>
    </Popover>
  );
}

/**
 * A fixed `isVisible` keeps the panel open, and `disableInitialFocus` stops it from taking the
 * focus as soon as the example renders.
 */
export function Open() {
  return (
    <div style={{ height: 100 }}>
      <Popover isVisible disableInitialFocus triggerRenderer={<Button>Trigger</Button>}>
        <div style={{ padding: "12px 16px" }}>Its content</div>
      </Popover>
    </div>
  );
}
