import { debounce, omit } from "es-toolkit";
import { useEffect, useMemo } from "react";
import { useLatest } from "@/foundation/react/use-latest";
import { useUpdateEffect } from "../../elements/behavior/effects";
import { useWidgetSelector, useWidgetStore } from "../../store/store-context";
import type { WidgetStore } from "../../store/widget-store";
import { clearPending, PENDING_TIMEOUT_MS } from "./product-postbacks";

/** Presses in quick succession make one change of the cart. */
const COMMIT_DELAY_MS = 300;

/** Cards may name a variant by its global id, "gid://…/123", where the cart has only the number. */
export const normalizeVariantId = (variantId: string) => variantId.replace(/^gid:\/\/.*\//, "");

export function getCartQuantity(store: WidgetStore, variantId: string): number {
  const lines = store.getApplicationState("cart")?.items;
  return lines?.find((line) => normalizeVariantId(line.variantId) === variantId)?.quantity ?? 0;
}

function getOptimisticQuantity(store: WidgetStore, variantId: string): number | undefined {
  const quantities = store.getApplicationState("optimisticCartQuantities");
  return Object.hasOwn(quantities, variantId) ? quantities[variantId] : undefined;
}

/** Shows a quantity at once and commits it soon. One that the shop never takes over gives way to the cart's. */
function createQuantityWriter(store: WidgetStore, variantId: string, commit: (quantity: number) => void) {
  let phase: "idle" | "waiting" | "committed" = "idle";
  /** The quantities sent to the shop that its cart hasn't shown yet, oldest first. */
  let unconfirmed: number[] = [];
  const getAll = () => store.getApplicationState("optimisticCartQuantities");
  function drop() {
    expire.cancel();
    if (phase !== "idle") store.setApplicationState({ optimisticCartQuantities: omit(getAll(), [variantId]) });
    phase = "idle";
    unconfirmed = [];
  }
  const expire = debounce(drop, PENDING_TIMEOUT_MS);
  const commitSoon = debounce((quantity: number) => {
    phase = "committed";
    unconfirmed.push(quantity);
    expire();
    commit(quantity);
  }, COMMIT_DELAY_MS);

  return {
    write(quantity: number) {
      phase = "waiting";
      expire.cancel();
      store.setApplicationState({ optimisticCartQuantities: { ...getAll(), [variantId]: quantity } });
      commitSoon(quantity);
    },
    reconcile() {
      // A slow shop confirms an earlier press first, which must not set the counter back.
      const index = unconfirmed.indexOf(getCartQuantity(store, variantId));
      unconfirmed = index === -1 ? [] : unconfirmed.slice(index + 1);
      if (phase === "committed" && unconfirmed.length === 0) drop();
    },
    release() {
      commitSoon.flush();
      drop();
    },
  };
}

/** For a driver whose shop has refused a change: the card shows the cart's quantity again, and takes the next press. */
export function revertCartChange(store: WidgetStore, cardKey: string, variantId: string): void {
  const quantities = store.getApplicationState("optimisticCartQuantities");
  store.setApplicationState({ optimisticCartQuantities: omit(quantities, [normalizeVariantId(variantId)]) });
  clearPending(store, cardKey);
}

interface CartQuantityOptions {
  enabled: boolean;
  variantId: string;
  cartQuantity: number;
  onCommit: (quantity: number) => void;
}

export function useOptimisticCartQuantity({ enabled, variantId, cartQuantity, onCommit }: CartQuantityOptions) {
  const store = useWidgetStore();
  const optimistic = useWidgetSelector((store) => getOptimisticQuantity(store, variantId));
  const latestCommit = useLatest(onCommit);
  const writer = useMemo(
    () => createQuantityWriter(store, variantId, (quantity) => latestCommit.current(quantity)),
    [store, variantId, latestCommit],
  );
  useUpdateEffect(writer.reconcile, [cartQuantity]);
  useEffect(() => writer.release, [writer]);

  const quantity = enabled ? (optimistic ?? cartQuantity) : 0;
  function set(next: number) {
    if (variantId) writer.write(Math.max(0, next));
  }
  return {
    quantity,
    startCounterAtOne: () => set(1),
    increment: () => set(quantity + 1),
    decrement: () => set(quantity - 1),
  };
}
