/*
 * Renders a button that copies one value and then reports to analytics which attribute was copied,
 * but not the value itself.
 */
import { InlineCopyButton } from "@/design-system/copy-button/InlineCopyButton";
import { track } from "@/services/analytics/analytics.instance";

export function CopyValueButton({ value, label, attribute }: { value: string; label: string; attribute: string }) {
  return (
    <InlineCopyButton
      textToCopy={value}
      tooltipText={label}
      tooltipPlacement="top-end"
      onCopy={() => track().customerDetailsCopied({ attribute_name: attribute, sidebar_copy_action: "button" })}
    />
  );
}
