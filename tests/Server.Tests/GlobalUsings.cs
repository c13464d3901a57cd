global using Petalwheel.Server.Requests;
global using Petalwheel.Server.Testing;
