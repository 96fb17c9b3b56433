import { createServer } from 'node:http'

const port = Number(process.env.PORT ?? 8080)
createServer((_request, response) => response.end('The sandbox is on its way.')).listen(port, () =>
  console.log(`Brimo is ready at http://localhost:${port}`),
)
