import { Text } from "@/design-system/text/Text";

export function ViewsLimitReachedTooltip({ isViewShared }: { isViewShared: boolean }) {
  const kind = isViewShared ? "shared" : "private";
  return (
    <>
      <Text as="div" bold>
        You've reached the {kind} view limit.
      </Text>
      <Text as="div" size="sm">
        Delete a {kind} view to create a new one.
      </Text>
    </>
  );
}
