import { networkInterfaces } from 'node:os'

/** The addresses under which this machine is reached, in its own network too. */
export function ownAddresses() {
  const addresses = Object.values(networkInterfaces()).flatMap((addresses) => addresses ?? [])
  return addresses.filter(({ family }) => family === 'IPv4').map(({ address }) => address)
}
