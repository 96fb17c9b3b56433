import { networkInterfaces } from 'node:os'

/** Returns the IPv4 addresses of this machine, including those in the local network. */
export function ownAddresses() {
  const addresses = Object.values(networkInterfaces()).flatMap((addresses) => addresses ?? [])
  return addresses.filter(({ family }) => family === 'IPv4').map(({ address }) => address)
}
