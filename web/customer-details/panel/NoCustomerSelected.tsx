import { EmptyState } from "@/design-system/empty-state/EmptyState";
import { Icon } from "@/design-system/icon/Icon";
import { Click } from "@/icons/lib/Click";

/** The content of a tab beside a list of customers, until a row is selected. */
export function NoCustomerSelected({ description }: { description: string }) {
  return (
    <EmptyState
      centered
      icon={<Icon source={Click} />}
      title="Select a customer from the list"
      description={description}
    />
  );
}
