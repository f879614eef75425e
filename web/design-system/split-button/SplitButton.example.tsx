/*
 * Shows split buttons in their kinds, sizes and states, and one that lacks room for its label. The
 * examples share one option list whose entries have no click handler, so choosing one runs no code
 * from here.
 */
import { Send } from "@/icons/lib/Send";
import { Flex } from "../flex/Flex";
import { SplitButton } from "./SplitButton";

const OPTIONS = [
  { key: "pending", element: "Send as pending" },
  { key: "solved", element: "Send as solved" },
];

export function Kinds() {
  return (
    <Flex gap="16px" style={{ flexWrap: "wrap" }}>
      {(["primary", "secondary", "basic", "destructive"] as const).map((kind) => (
        <SplitButton key={kind} kind={kind} options={OPTIONS}>
          Send
        </SplitButton>
      ))}
    </Flex>
  );
}

export function Sizes() {
  return (
    <Flex gap="16px" style={{ flexWrap: "wrap" }}>
      {(["xs", "sm", "md", "lg"] as const).map((size) => (
        <SplitButton key={size} size={size} icon={Send} options={OPTIONS}>
          Send
        </SplitButton>
      ))}
    </Flex>
  );
}

/**
 * A loading flag turns off its own half and leaves the other usable. The last button has a single,
 * hidden option, so no trailing half appears.
 */
export function States() {
  return (
    <Flex gap="16px" style={{ flexWrap: "wrap" }}>
      <SplitButton disabled options={OPTIONS}>
        Disabled
      </SplitButton>
      <SplitButton leadingLoading options={OPTIONS}>
        Sending
      </SplitButton>
      <SplitButton kind="secondary" trailingLoading options={OPTIONS}>
        Options load
      </SplitButton>
      <SplitButton options={[{ key: "a", element: "a", hidden: true }]}>Without options</SplitButton>
    </Flex>
  );
}

/**
 * The 200 pixels lie below the default breakpoint of 768, so the icon replaces the label.
 */
export function InNarrowSpace() {
  return (
    <div style={{ width: 200 }}>
      <SplitButton breakpointIcon={Send} options={OPTIONS}>
        Send
      </SplitButton>
    </div>
  );
}
