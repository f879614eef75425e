import { type ReactNode, useMemo } from "react";
import { useCustomer } from "@/services/customer-data/merged-customers.get";
import { DetailsSkeleton } from "../panel/DetailsPlaceholders";
import { CustomerDrawerView } from "./CustomerDrawerView";
import { DetailsDrawer } from "./DetailsDrawer";
import styles from "./DetailsDrawer.module.css";
import { DetailsDrawerContext, useDetailsDrawerState } from "./details-drawer.context";
import { useSidebarContentSync } from "./use-sidebar-content-sync";

function CustomerDrawer({ customerId }: { customerId: string }) {
  const { customer, isLoading } = useCustomer(useMemo(() => ({ id: customerId }), [customerId]));
  return <DetailsDrawer>{isLoading ? <DetailsSkeleton /> : <CustomerDrawerView customer={customer} />}</DetailsDrawer>;
}

interface CustomerDrawerHostProps {
  customerId: string;
  /** Returns the `DetailsPanel`, which must be expanded and inert while the drawer covers it. */
  children: (isDrawerOpen: boolean) => ReactNode;
}

/** Gives the details panel of a customer, outside any conversation, its drawer for orders. */
export function CustomerDrawerHost({ customerId, children }: CustomerDrawerHostProps) {
  const drawer = useDetailsDrawerState(customerId);
  useSidebarContentSync(customerId);
  return (
    <DetailsDrawerContext value={drawer}>
      <div className={styles.host}>
        {children(drawer.isOpen)}
        {drawer.isOpen && <CustomerDrawer key={customerId} customerId={customerId} />}
      </div>
    </DetailsDrawerContext>
  );
}
