import { createContext } from "react";

type Unregister = () => void;

/** How a form learns which buttons submit it. */
export const PrimarySubmitRegistry = createContext<((button: HTMLButtonElement) => Unregister) | null>(null);
