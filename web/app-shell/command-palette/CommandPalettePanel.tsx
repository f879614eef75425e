import { type ComponentProps, Suspense } from "react";
import { CommandPaletteDialog } from "./CommandPaletteDialog";
import { CommandPaletteSearch } from "./CommandPaletteSearch";
import { CommandPaletteResults } from "./results/CommandPaletteResults";

/** The open palette. */
export const CommandPalettePanel = (props: Omit<ComponentProps<typeof CommandPaletteDialog>, "children">) => (
  <CommandPaletteDialog {...props}>
    <CommandPaletteSearch />
    <Suspense>
      <CommandPaletteResults />
    </Suspense>
  </CommandPaletteDialog>
);
