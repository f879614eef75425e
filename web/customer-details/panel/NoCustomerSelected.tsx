import { EmptyState } from "@/design-system/empty-state/EmptyState";
import { Icon } from "@/design-system/icon/Icon";
import { DesignToken } from "@/design-system/tokens/design-tokens";
import { Click } from "@/icons/lib/Click";

/** The content of a tab beside a list of customers, until a row is selected. */
export function NoCustomerSelected({ description }: { description: string }) {
  return (
    <EmptyState
      centered
      icon={<Icon source={Click} size="xlarge" color={DesignToken.ContentBasicDisabled} />}
      title="Select a customer from the list"
      description={description}
    />
  );
}
