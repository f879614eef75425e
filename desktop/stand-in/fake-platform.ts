import { type } from "node:os";

/** The application is made for Windows and macOS. Elsewhere it behaves as on one of them. */
const platform = process.env.STAND_IN_PLATFORM ?? (type() === "Linux" ? "win32" : process.platform);
Object.defineProperty(process, "platform", { value: platform });
