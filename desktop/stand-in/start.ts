/*
 * Loads the application on the fake platform, then opens the panel after the first menu change.
 */
import "./fake-platform";
import { once } from "node:events";
import { startControlServer } from "./control";
import { menuChanges } from "./menu";
import { openPanel } from "./panel";

startControlServer();
/**
 * Listens before the application loads, or the change could be missed.
 */
const firstMenu = once(menuChanges, "change");
await import("../main");
await firstMenu;
await openPanel();
