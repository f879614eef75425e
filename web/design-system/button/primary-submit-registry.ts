import { createContext } from "react";

type Unregister = () => void;

/** Lets submit buttons register with their form. */
export const PrimarySubmitRegistry = createContext<((button: HTMLButtonElement) => Unregister) | null>(null);
