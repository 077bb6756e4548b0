import type { Id } from '#/foundation/records';
import { storage } from '#/foundation/storage';

/** A device takes its time to follow, and the owner may look again in between. */
interface PendingEngineCommand {
  imeiID: Id;
  requestedEngineLocked: 0 | 1;
  processingStatus: boolean;
}

const key = 'listOfengineStatusOfTrucks';
const isOf = (imei: Id) => (command: PendingEngineCommand) =>
  String(command.imeiID) === String(imei);
const listOf = (stored: PendingEngineCommand[] | null) => (Array.isArray(stored) ? stored : []);

export const pendingCommands = {
  of: async (imei: Id) => {
    const stored = await storage.get<PendingEngineCommand[]>(key).catch(() => null);
    return listOf(stored).find(isOf(imei))?.requestedEngineLocked;
  },
  keep: (imeiID: Id, requestedEngineLocked: 0 | 1) =>
    storage.update<PendingEngineCommand[]>(key, (stored) => [
      ...listOf(stored).filter((command) => !isOf(imeiID)(command)),
      { imeiID, requestedEngineLocked, processingStatus: true },
    ]),
  drop: (imei: Id) =>
    storage.update<PendingEngineCommand[]>(key, (stored) =>
      listOf(stored).filter((command) => !isOf(imei)(command)),
    ),
};
