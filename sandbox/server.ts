import { createServer } from "node:http";
import type { AddressInfo } from "node:net";
import { join } from "node:path";
import { fileURLToPath } from "node:url";
import { getRequestListener } from "@hono/node-server";
import { createSandbox } from "./app";

const DEFAULT_PORT = 4780;
const MAX_PORT = 65_535;
/** Loopback only, since anybody can sign in to this server. */
const HOST = "127.0.0.1";

function fail(message: string): never {
  console.error(message);
  process.exit(1);
}

function readPort(): number {
  const port = Number(process.env.PORT || DEFAULT_PORT);
  if (Number.isInteger(port) && port >= 0 && port <= MAX_PORT) return port;
  return fail(`PORT must be a number between 0 and ${MAX_PORT}, not "${process.env.PORT}".`);
}

const port = readPort();
const folder = join(fileURLToPath(import.meta.url), "..");
const sandbox = createSandbox({ pageFolder: join(folder, "..", "client"), shopFolder: join(folder, "shop") });
const server = createServer(getRequestListener(sandbox.fetch));

server.on("upgrade", (request, connection, head) => {
  if (!sandbox.upgrade(request, connection, head)) connection.destroy();
});
server.on("error", (error: NodeJS.ErrnoException) => {
  if (error.code !== "EADDRINUSE") fail(`The server can't start: ${error.message}`);
  fail(`Port ${port} is already in use. Stop the other program, or choose another port: PORT=${port + 1} npm start`);
});
// Tests start the server with PORT=0 and read its URL from this line.
server.listen(port, HOST, () => {
  const address = server.address() as AddressInfo;
  console.log(`Ruxo App is ready at http://localhost:${address.port}/app/`);
  // After the line above, so that the start doesn't wait for it. Tests and the benchmark reset the workspace anyway.
  if (process.env.SANDBOX_HISTORY !== "off") sandbox.openShop();
});
