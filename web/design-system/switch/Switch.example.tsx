/*
 * Shows one switch that works, with its state kept by the parent and its name taken from the text
 * beside it, and a grid of the fixed looks.
 */
import { useState } from "react";
import { Flex } from "../flex/Flex";
import { Text } from "../text/Text";
import { Switch, type SwitchState } from "./Switch";

const STATES: SwitchState[] = ["regular", "loading", "locked"];

/**
 * Every row has eight switches: three states, each off and on, plus a disabled pair. Their
 * `onChange` does nothing, so they stay as drawn.
 */
export function Working() {
  const [isOn, setIsOn] = useState(true);
  return (
    <Flex gap="8px">
      <Switch size="compact" on={isOn} onChange={setIsOn} aria-labelledby="accept" />
      <Text id="accept">Accept chats</Text>
    </Flex>
  );
}

export function SizesAndStates() {
  return (["compact", "medium"] as const).map((size) => (
    <Flex key={size} gap="16px" style={{ flexWrap: "wrap", marginBottom: 12 }}>
      {STATES.flatMap((state) =>
        [false, true].map((on) => (
          <Switch key={`${state} ${on}`} {...{ size, state, on }} onChange={() => {}} aria-label={state} />
        )),
      )}
      <Switch size={size} on={false} disabled onChange={() => {}} aria-label="disabled" />
      <Switch size={size} on disabled onChange={() => {}} aria-label="disabled" />
    </Flex>
  ));
}
