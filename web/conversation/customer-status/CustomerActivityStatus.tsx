import type { ReactNode } from "react";
import { Text } from "@/design-system/text/Text";
import { DesignToken } from "@/design-system/tokens/design-tokens";
import { formatLastActivityDate } from "@/foundation/format/format-last-activity-date";
import { cssVar } from "@/foundation/react/css-var";
import { useNow } from "@/foundation/react/use-now";

export function CustomerStatusText({ children }: { children: ReactNode }) {
  return (
    <Text size="sm" customColor={cssVar(DesignToken.ContentBasicSecondary)} data-testid="customer-status">
      {children}
    </Text>
  );
}

interface CustomerActivityStatusProps {
  label: string;
  lastActivityDateString?: string;
}

/** A label with a relative time that stays current. */
export function CustomerActivityStatus({ label, lastActivityDateString: date }: CustomerActivityStatusProps) {
  // A server clock that runs ahead gives times in the future, which have no age.
  const text = useNow(() => (date ? `${label} ${formatLastActivityDate(date) ?? "just now"}` : ""));
  return <CustomerStatusText>{text}</CustomerStatusText>;
}
