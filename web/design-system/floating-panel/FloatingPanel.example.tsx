/*
 * Shows a panel for each side in four boxes that share one state, so opening one closes the one
 * that was open. Each box is a positioned container that clips its overflow, which keeps a panel
 * out of sight while it is pushed past the edge.
 */
import { useState } from "react";
import { Button } from "../button/Button";
import { Flex } from "../flex/Flex";
import { Text } from "../text/Text";
import { FloatingPanel } from "./FloatingPanel";

export function FromEachSide() {
  // Holds the open side, or null for none; pressing the open side's button sets it back to null.
  const [side, setSide] = useState<string | null>("bottom");
  return (
    <Flex gap="16px">
      {(["bottom", "top", "left", "right"] as const).map((placement) => (
        <div
          key={placement}
          style={{
            position: "relative",
            width: 180,
            height: 180,
            padding: 16,
            overflow: "hidden",
            border: "1px solid var(--border-basic-secondary)",
            borderRadius: 8,
          }}
        >
          <Button size="sm" onClick={() => setSide(side === placement ? null : placement)}>
            {placement}
          </Button>
          <FloatingPanel ariaLabel={placement} placement={placement} isVisible={side === placement}>
            <div style={{ padding: 16 }}>
              <Text>From {placement}</Text>
            </div>
          </FloatingPanel>
        </div>
      ))}
    </Flex>
  );
}
