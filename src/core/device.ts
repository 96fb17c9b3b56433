import * as Device from 'expo-device'

/** What conversations tell the server of this device. Fields that the platform does not know are absent. */
export function getDeviceInfo() {
  return {
    manufacturer: Device.manufacturer ?? undefined,
    modelName: Device.modelName ?? undefined,
    modelId: Device.modelId ?? undefined,
    brand: Device.brand ?? undefined,
    deviceType: Device.deviceType?.toString(),
    osName: Device.osName ?? undefined,
    osVersion: Device.osVersion ?? undefined,
    deviceYearClass: Device.deviceYearClass?.toString(),
  }
}

/** In hands-free mode the server may find the end of the learner's turn. */
export function getClientCapabilities() {
  return { serverTurnDetectionHandsFree: true as const }
}
export type ClientCapabilities = ReturnType<typeof getClientCapabilities>
