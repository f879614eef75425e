import "./play-platform";
import { once } from "node:events";
import { openControlDoor } from "./control";
import { menuChanges } from "./menu";
import { openPanel } from "./panel";

openControlDoor();
const firstMenu = once(menuChanges, "change");
await import("../main");
await firstMenu;
await openPanel();
