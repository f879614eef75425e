import { createContext, type ReactNode, useContext, useMemo, useState } from "react";
import { LazyDialog } from "@/design-system/modal/LazyDialog";
import { getCurrentPath } from "@/foundation/links/strip-basename";
import { lazyWithRetry } from "@/foundation/react/lazy-with-retry";
import { track } from "@/services/analytics/analytics.instance";

const CustomMessageDialog = lazyWithRetry(async () => (await import("./CustomMessageDialog")).CustomMessageDialog);

interface CustomMessageModalState {
  isOpen: boolean;
  customerId?: string;
  placement?: string;
  open: (customerId: string, placement?: string) => void;
  close: () => void;
}

const CustomMessageModalContext = createContext<CustomMessageModalState | null>(null);

export function CustomMessageModalProvider({ children }: { children: ReactNode }) {
  const [target, setTarget] = useState<{ customerId: string; placement?: string }>();
  const state = useMemo(
    (): CustomMessageModalState => ({
      ...target,
      isOpen: target !== undefined,
      open(customerId, placement) {
        track().customMessageModalOpened({ path: getCurrentPath(), ...(placement && { placement }) });
        setTarget({ customerId, placement });
      },
      close: () => setTarget(undefined),
    }),
    [target],
  );
  return <CustomMessageModalContext value={state}>{children}</CustomMessageModalContext>;
}

export function useCustomMessageModal(): CustomMessageModalState {
  const state = useContext(CustomMessageModalContext);
  if (!state) throw new Error("useCustomMessageModal must be used within a CustomMessageModalProvider");
  return state;
}

export function CustomMessageModal() {
  const { customerId, placement, close } = useCustomMessageModal();
  if (!customerId) return null;
  return (
    <LazyDialog onClose={close}>
      <CustomMessageDialog key={customerId} customerId={customerId} placement={placement} onClose={close} />
    </LazyDialog>
  );
}
