import "./play-platform";
import { openControlDoor } from "./control";

openControlDoor();
await import("../main");
