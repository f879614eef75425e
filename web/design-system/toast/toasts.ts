import type { ReactNode } from "react";
import { create } from "zustand";

export type ToastKind = "success" | "error" | "warning" | "info";

export interface ToastAction {
  label: string;
  onClick: () => void;
  /** Pressing it also removes the toast. */
  closesOnClick?: boolean;
}

export interface Toast {
  kind: ToastKind;
  content: ReactNode;
  action?: ToastAction;
  /** Stays until it is removed in code. */
  persistent?: boolean;
  loading?: boolean;
  /** False leaves the user no way to close it. */
  removable?: boolean;
}

export type ToastId = string;
export type ShownToast = Toast & { id: ToastId };

interface ToastStore {
  /** In the order in which they were shown. */
  toasts: ShownToast[];
  showToast: (toast: Toast) => ToastId;
  updateToast: (id: ToastId, content: ReactNode) => void;
  removeToast: (id: ToastId) => void;
}

let count = 0;

export const useToastStore = create<ToastStore>((set) => ({
  toasts: [],
  showToast(toast) {
    count += 1;
    const id = `toast-${count}`;
    set(({ toasts }) => ({ toasts: [...toasts, { ...toast, id }] }));
    return id;
  },
  updateToast(id, content) {
    set(({ toasts }) => ({ toasts: toasts.map((toast) => (toast.id === id ? { ...toast, content } : toast)) }));
  },
  removeToast(id) {
    set(({ toasts }) => ({ toasts: toasts.filter((toast) => toast.id !== id) }));
  },
}));

/** The same actions, for code outside components. */
export const { showToast, updateToast, removeToast } = useToastStore.getState();
