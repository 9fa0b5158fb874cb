/** What the backend, the CMS and the identity service serve, `ng serve` takes from the sandbox. */
const target = `http://localhost:${process.env.SANDBOX_PORT ?? 4300}`;

export default {
  '/area-privada': { target },
  '/capa-api': { target },
  '/simulador': { target },
  '/callejero': { target },
  '/sandbox': { target },
};
